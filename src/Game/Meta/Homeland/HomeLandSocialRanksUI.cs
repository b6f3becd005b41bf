/*
 * Offers the calls and callbacks of a list of homes without behaviour: the methods that return
 * nothing have empty bodies, and no instance is handed out.
 */
using Game;

namespace HomelandSocial;

/// <summary>The list of homes to visit, still missing.</summary>
[Unbuilt]
public class HomeLandSocialRanksUI : Component
{
    [NonSerialized] public bool visible;
    [NonSerialized] public UIntCallback? m_OnSocialItemClick;
    [NonSerialized] public VoidCallback? m_OnNPCSocialItemClick, m_OnSocialHide;

    public static HomeLandSocialRanksUI? Inst => null;

    /// <summary>
    /// Answers null whatever template and parent are given, so callers must allow for it.
    /// </summary>
    public static HomeLandSocialRanksUI? GetInstance(HomeLandSocialRanksUI? template, SceneObject? parent) => null;
    public static void ReleaseInstance() { }
    public void Show() { }
    public void Hide() { }
    public void SelectTab(int tab, int index) { }
    public void UpdateView() { }
    public void RefreshCleanCount() { }
    public void RefresItem(uint roleId) { }
}
