namespace Game;

/// <summary>Arrows towards any number of targets, each known by an id and made when it is first named.</summary>
public class InGameCommonGuideArrowUI : Component
{
    public InGameGuideArrowItem m_ArrowPrefab;

    readonly Dictionary<uint, InGameGuideArrowItem> m_ArrowItems = [];

    public void SetArrow(uint id, Color color, Sprite? signSpr, string text, Color txtColor) => ArrowOf(id).Initialize(color, signSpr, text, txtColor);

    public void UpdateDirection(uint id, Vector2 from, Vector2 to) => ArrowOf(id).SetDirection(from, to);

    public void FinishGuideDirection(uint id) => m_ArrowItems.GetValueOrDefault(id)?.Hide();

    public bool ArrowEnabled(uint id) => m_ArrowItems.GetValueOrDefault(id) is { Showing: true };

    protected override void OnCreated() => m_ArrowPrefab.Hide();

    InGameGuideArrowItem ArrowOf(uint id) => m_ArrowItems.GetValueOrDefault(id) ?? (m_ArrowItems[id] = m_ArrowPrefab.Copy(m_ArrowPrefab.Owner.Parent));
}
