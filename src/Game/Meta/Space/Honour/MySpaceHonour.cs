/*
 * Hands the player whose space is shown to each page in its list and goes back to the first tab,
 * so a caller who wants another tab has to select it afterwards. The red point for new titles is
 * worked out here and appears only in the player's own space.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What a player has achieved, in tabs of its own: records, seasons, titles, the battle royale and competitions.</summary>
public class MySpaceHonour : MySpaceTabPage
{
    public const int TitlesTab = 2, RoyaleTab = 3;

    public UITabPage m_UITabPage;
    public List<MySpaceTabPage> m_Pages;
    public SceneObject m_MessButton, m_TitleRedPoint;

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        foreach (MySpaceTabPage page in m_Pages) page.UseOtherPlayerInfo(id, info);
        m_UITabPage.SetSelectedTabIndex(0);
        UpdateRedPoint();
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnNewTitleInfoChanged, UpdateRedPoint);
        // PlayerInfo is the local player's, on a visit too; while it is null the comparison is
        // false and the button stays hidden.
        m_MessButton.SetActive(Settings is { showSpaceMessPage: true } && PlayerInfo?.bestGrade >= Settings.messUnlockGrade);
        UpdateRedPoint();
    }

    void UpdateRedPoint() => m_TitleRedPoint.SetActive(IsMine && MySpaceUI.HasNewTitles);
}
