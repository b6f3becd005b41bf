using GameMessages;
using static Game.DropItemType;

namespace Game;

/// <summary>A part of a receipt: what the pass would give at once, for the levels that the player has reached.</summary>
public class PTokenHideAwardPanel : Component, IExample
{
    static readonly DropItemType[] s_Order = [Diamond, HangWidget, BubbleBox, IconBox, Decoration, HeadIcon, Emotion, Gold];

    public SceneObject m_AwardView;
    public PTokenHideAwardItem m_Item;
    public Text m_AwardCountText;

    /// <summary>Each item once, with the quality and the words for its count that it has at its first level; the finest first.</summary>
    public static List<(ItemInfo Item, int Quality, string Count)> Awards()
    {
        int mine = PTokenAwardTableInfoNew.MyLevel();
        List<(ItemInfo Item, int Quality, string Count)> awards = [];
        foreach (PTokenAwardTableInfoNew level in PTokenAwardTableInfoNew.OfSeason.Where(row => row.Level <= mine && row.Award.itemID > 0))
            foreach ((int i, ItemInfo award) in level.PayAward.Index())
            {
                if (level.Free.At(i) == 1) continue;
                if (awards.Find(listed => listed.Item.itemID == award.itemID).Item is { } same) same.itemCount += award.itemCount;
                else awards.Add((new() { itemID = award.itemID, itemCount = award.itemCount }, level.Quality.At(i), level.CountStr.At(i) ?? ""));
            }
        return [.. awards.OrderByDescending(static award => award.Quality).ThenBy(static award => PTokenOpenUI.PlaceIn(s_Order, award.Item))];
    }

    protected override void OnEnabled() => this.DrawSoon(Draw);

    public void OnPTokenBuyTokenUI()
    {
        UILobby.Current?.GoBack();
        PTokenOffers.BuyPass(LocalPlayerDatabase.MyPTokenInfosNew?.isPay == true, fromLobby: false);
    }

    void Draw()
    {
        int count = m_AwardView.Fill(m_Item, Awards(), static (tile, award) => tile.SetData(award.Item, award.Quality, award.Count)).Count;
        m_AwardCountText.Value = StringUtility.Format(Localization.PTokenHideAwardCount, count);
    }
}

/// <summary>An award in a list, on the ground of its quality.</summary>
public class PTokenHideAwardItem : Component
{
    public DropItemUI m_DropItemUI;
    public UIStateImage m_UIStateQualityBg;
    public UIStateItem m_UIStateEffect;
    public Text m_NumTxt;

    /// <summary>The words are for a single one, such as how long it lasts.</summary>
    public void SetData(ItemInfo item, int quality, string count)
    {
        m_DropItemUI.SetInfo(item.itemID, item.itemCount);
        m_UIStateQualityBg.State = m_UIStateEffect.State = quality;
        m_NumTxt.Value = item.itemCount > 1 ? StringUtility.FormatAmountX(item.itemCount) : count;
    }
}
