namespace Game;

/// <summary>An animated figure in place of a snake's head. There are none yet.</summary>
[Unbuilt]
public class SlitherCloth : Component
{
    [Flags] public enum AnimationType { LobbyIdle = 1, LobbyAppear = 2, Walk = 4, Run = 8, Kill = 16, LobbyRun = 32 }

    /// <summary>What it does when nothing else is asked for.</summary>
    [NonSerialized] public AnimationType m_DefaultAnimation;

    /// <summary>An effect that it brings, and the point of the body that carries it.</summary>
    public SceneObject? m_NeckEffect;
    public int NeckEffectBodyPoint;
    public float Opacity { get; set; }
    public int SortingOrder { get; set; }

    public void SetAnimation(AnimationType type, bool loop) { }
    public void SetLoopAnimation(AnimationType type) { }
    public void SetClothPreviewAnimation() { }
    public void PlayChangeToClothEffect() { }
}
