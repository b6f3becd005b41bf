using GameMessages;

namespace Game;

/// <summary>The badge of a dress level: the finer the higher the level is.</summary>
public class DressLevelItemUI : Component
{
    /// <summary>Switches the glitter of all badges.</summary>
    public static readonly Signal<bool> OnNoticeDressLevelShowChanged = new();

    public Image? m_QualityBg;
    public Text? m_Level;

    /// <summary>Holds the glitter, which badges above the first quality have.</summary>
    public SceneObject? m_DressLevelFX;

    public static Sprite? BadgeOf(int level)
    {
        string name = Localization.DressLevelIcon + LocalResources.DressLevelTable.Get(level).Quality;
        return Sprites.Find(Sprites.Has(name) ? name : Localization.DressLevelIcon + "0");
    }

    public void SetLevel(int level)
    {
        m_Level?.Value = NumberText.Of(level);
        m_QualityBg?.Sprite = BadgeOf(level);
        foreach (SceneObject glitter in m_DressLevelFX?.Children ?? []) glitter.SetActive(LocalResources.DressLevelTable.Get(level).Quality > 1);
    }

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.DressLevelGuides);
    public void DressLevelShowChanged(bool show) => m_DressLevelFX?.SetActive(show);

    protected override void OnCreated() => OnNoticeDressLevelShowChanged.Add(DressLevelShowChanged);
}
