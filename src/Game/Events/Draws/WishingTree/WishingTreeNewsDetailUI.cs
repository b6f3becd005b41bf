/*
 * Lists every entry of the news that WishingTreeNews exposes, with one WishingTreeNewsDetailItem
 * for each. It sends no request when enabled, so it relies on the list having been loaded before.
 */
using GameMessages;

namespace Game;

/// <summary>All that others did to the player's trees, with a flower for those who helped.</summary>
public class WishingTreeNewsDetailUI : Component, IExample
{
    public WishingTreeNewsDetailItem newItemPrefabs;
    public SceneObject m_Content, m_NoNews;

    string? IExample.Event => nameof(OpenModuleType.WishingTree);

    protected override void OnEnabled() => Show(WishingTreeNews.News);

    void Show(WishingTreeNew[] news)
    {
        m_NoNews.SetActive(news.Length == 0);
        m_Content.Fill(newItemPrefabs, news, static (row, entry) => row.SetNewsInfo(entry));
    }

    /// <summary>
    /// Loads the news first and only then runs OnEnabled, which by itself would draw just what is
    /// already held.
    /// </summary>
    void IExample.ShowExample() => LocalPlayerDatabase.RefreshWishingTreeNewsList(OnEnabled);
    IEnumerable<ExampleState> IExample.States => [new("empty", () => Show([]))];
}

/// <summary>
/// One row of the detailed news, worded by WishingTreeNews. Missing public info shows as age 0 with
/// an empty area and name.
/// </summary>
public class WishingTreeNewsDetailItem : HeadItem
{
    public Text m_Text, m_age, m_area;
    public FlowerButton m_FlowerButton;

    public void SetNewsInfo(WishingTreeNew msg)
    {
        SetInfo(msg.roleID, msg.publicInfo);
        (m_age.Value, m_area.Value) = (StringUtility.Format(Localization.AgeFormat, msg.publicInfo?.age ?? 0), msg.publicInfo?.area ?? "");
        m_Text.Value = $"{WishingTreeNews.AgeOf(msg)} {WishingTreeNews.ActionOf(msg)}";
        m_FlowerButton.SetFlowerInfo(msg.roleID, msg.publicInfo?.name ?? "", false);
        // Set for both outcomes, so a row that is filled again does not keep the flower of a
        // former helper.
        m_FlowerButton.Owner.SetActive(msg.type == WishingTreeNews.Helped);
    }
}
