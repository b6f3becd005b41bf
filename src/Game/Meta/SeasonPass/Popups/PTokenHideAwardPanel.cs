using static Game.DropItemType;

namespace Game;

/// <summary>A part of a popup: what the pass would give at once, for the levels that the player has reached.</summary>
public class PTokenHideAwardPanel : Component, IExample
{
    /// <summary>The kinds that are listed first.</summary>
    public static readonly DropItemType[] Order = [Diamond, HangWidget, BubbleBox, IconBox, Decoration, HeadIcon, Emotion, Gold];

    public SceneObject m_AwardView;
    public PTokenHideAwardItem m_Item;
    public Text m_AwardCountText;

    public static List<PassAwardEntry> Awards() => PassAwards.Locked(PTokenAwardTableInfoNew.MyLevel()).Merged().Ranked(Order);

    protected override void OnEnabled() => this.DrawSoon(Draw);

    public void OnPTokenBuyTokenUI()
    {
        UILobby.Current?.GoBack();
        PTokenOffers.BuyPass(LocalPlayerDatabase.HasPass, fromLobby: false);
    }

    void Draw() => m_AwardCountText.Value = StringUtility.Format(Localization.PTokenHideAwardCount, m_AwardView.Fill(m_Item, Awards()));
}

/// <summary>An award in a list, on the ground of its quality.</summary>
public class PTokenHideAwardItem : Component
{
    public DropItemUI m_DropItemUI;
    public UIStateImage m_UIStateQualityBg;
    public UIStateItem m_UIStateEffect;
    public Text m_NumTxt;

    /// <summary>The words are for a single one, such as how long it lasts.</summary>
    public void SetData(PassAwardEntry award)
    {
        int count = award.Item.itemCount;
        m_DropItemUI.SetInfo(award.Item.itemID, count);
        if (!string.IsNullOrEmpty(award.ShortName)) m_DropItemUI.m_ItemName?.Value = award.ShortName;
        m_UIStateQualityBg.State = m_UIStateEffect.State = award.Quality;
        bool isOwned = LocalResources.DropItemTable.Find(award.Item.itemID) is { } item && Ownership.IsForGood(item);
        if (isOwned) m_NumTxt.Value = Localization.OwnedStr;
        else m_NumTxt.Value = count > 1 ? StringUtility.FormatAmountX(count) : award.Count;
    }
}
