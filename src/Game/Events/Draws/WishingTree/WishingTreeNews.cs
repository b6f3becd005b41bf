/*
 * Lists the newest few entries about the player's trees and words them for the detailed list as
 * well. Enabling it requests the news, and UpdateContent then draws from the shared list, which
 * News turns into an empty array when it is missing.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The latest of what others did to the player's trees.</summary>
public class WishingTreeNews : Component
{
    public const int Helped = 1, Stolen = 2;
    const int c_Shown = 5;

    public Text newItemPrefabs;
    public SceneObject m_Content, m_NoNews;
    public UIPopup moreNewUI;

    public static WishingTreeNew[] News => WishingTreeNewsList?.wishingTreeNews ?? [];

    public static string AgeOf(WishingTreeNew entry) => UITimeText.GetFormatTimeShort(UtcTimeStamp.Now - entry.time, true);

    /// <summary>
    /// The amounts come from the same constants as the actions themselves, so text and effect
    /// change together. An unknown type gives an empty text.
    /// </summary>
    public static string ActionOf(WishingTreeNew entry) => entry.type switch
    {
        Stolen => $"{Localization.StealWishingTree} {StringUtility.Format(Localization.WishingTreeHarvestDecrease, WishingTreeUI.StealPoints)}",
        Helped => $"{Localization.HelpWishingTree} {StringUtility.Format(Localization.WishingTreeHarvestIncrease, WishingTreeItem.HelpOutput)}",
        _ => "",
    };

    public void OnClickMoreButton() => UILobby.Current?.Popup(moreNewUI);

    /// <summary>
    /// The guard ties the callback to this showing, as the answer may come after the panel has
    /// closed.
    /// </summary>
    protected override void OnEnabled() => RefreshWishingTreeNewsList(this.WhileShown().Guard(UpdateContent));

    void UpdateContent()
    {
        m_NoNews.SetActive(News.Length == 0);
        // A name must not bring tags of its own.
        m_Content.Fill(newItemPrefabs, News.Take(c_Shown), static (row, entry) =>
            row.Value = $"{AgeOf(entry)}<color='#FF722DFF'>{entry.publicInfo?.name?.Replace('<', '＜')}</color>{ActionOf(entry)}");
    }
}
