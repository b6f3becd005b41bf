using GameMessages;

namespace Game;

/// <summary>Arrows at the edge of the screen towards what is out of view. None shows yet.</summary>
[Unbuilt]
public class InGameGuideArrowUI : Component
{
    static InGameGuideArrowUI? s_Inst;
    public static InGameGuideArrowUI? Inst => s_Inst.IfAlive();

    public void SetArrow(ArrowType type, Color color, Sprite? signSpr, string text, Color txtColor) { }
    public void SetDirection(ArrowType arrowType, Vector2 from, Vector2 to) { }
    public void FinishGuideDirection(ArrowType arrowType) { }

    protected override void OnStart() => s_Inst = this;
}
