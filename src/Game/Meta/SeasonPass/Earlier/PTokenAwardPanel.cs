/*
 * Runs the scrolling track of pass levels, with the next main award pinned at its end and a
 * preview above. RefreshUI rebuilds the columns and GoToAward then scrolls to the level that
 * matters. Every scroll change ends in FollowScroll, which finds the main award by MainIndex and
 * renews the pinned column and the preview. A press on an award takes over the preview until the
 * player presses beside the awards or the page is enabled again. The purchase and batch claim
 * buttons also end here.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The track of the earlier season pass. The next main award stands at its end, and is shown off above it.</summary>
public class PTokenAwardPanel : UIEventListener
{
    /// <summary>The width of a level.</summary>
    public const int ScrollItemW = 156;

    /// <summary>So many levels stand before the one that matters.</summary>
    const int c_Lead = 2;

    /// <summary>
    /// Turned off by the first press on the purchase button while the pass is open, and read again
    /// at each RefreshUI.
    /// </summary>
    [PerLogin] public static bool ShowBuyTokenBtnTis = true;

    public ScrollRect m_Scroll;
    public SceneObject m_ScrollContent, m_BuyTokenBtn, m_BuyTokenBtnTips, m_Charm;
    public PTokenAwardItem m_Item, m_HighlightAward;
    public PTokenItemPreview m_Preview;
    public Text m_PreviewName, m_CharmText;

    /// <summary>Celebrates the purchase of the pass.</summary>
    public SceneObject m_PTokenPanel_jihuo;
    public AudioItem m_JihuoSound;
    public PTokenBuyPromptUI m_PTokenBuyPromptUI;
    public UIPage m_PTokenBuyTokenUI;

    List<PTokenAwardTableInfo> m_SeasonConfigTable = [];
    /// <summary>
    /// The place in m_SeasonConfigTable of the main award now pinned. Setting it to -1 makes the
    /// next FollowScroll redraw, since MainIndex does not return a negative number.
    /// </summary>
    int m_MainIndex = -1;
    /// <summary>
    /// Null until the first refresh, so a player who already has the pass on arrival sets off no
    /// celebration. Only a change from false to true does.
    /// </summary>
    bool? m_LastIsPayers;

    /// <summary>A pressed award is shown off, however the track is scrolled.</summary>
    bool m_ClickPewview;

    static bool IsPayer => MyPTokenInfos?.isPayers == true;

    /// <summary>The first level with a main award from this one on; without one, the last before it.</summary>
    public static int MainIndex(List<PTokenAwardTableInfo> levels, int index)
    {
        // An empty track answers 0, for which FollowScroll finds no row and hides the pinned
        // column.
        if (levels.Count == 0) return 0;
        index = Math.Clamp(index, 0, levels.Count - 1);
        // With main awards at places 4 and 9 of 12, a start at 5 finds 9 ahead, while a start at
        // 10 finds nothing ahead and looks back to 9. With no main award at all the answer is 0.
        int ahead = levels.FindIndex(index, static row => row.Main != null);
        return ahead >= 0 ? ahead : Math.Max(levels.FindLastIndex(index, static row => row.Main != null), 0);
    }

    protected override void OnCreated()
    {
        m_Scroll.ValueChanged.Add(_ => FollowScroll(), this);
        EventTriggerListener.Get(m_Scroll.View).onClick = OnScrollViewClick;
    }

    protected override void OnEnabled()
    {
        m_PTokenPanel_jihuo.SetActive(false);
        m_ClickPewview = false;
        this.DrawSoon(GoToAward);
    }

    public void RefreshUI()
    {
        // Rows with neither a free nor a paid award get no column.
        m_SeasonConfigTable = [.. PTokenAwardTableInfo.OfSeason.Where(static row => row.Award.itemID > 0 || row.PayAward.Length > 0)];
        m_ScrollContent.Fill(m_Item, m_SeasonConfigTable, (column, row) => column.SetData(row, OnClickPreview));
        m_BuyTokenBtn.SetActive(!IsPayer);
        m_BuyTokenBtnTips.SetActive(ShowBuyTokenBtnTis);
        if (m_LastIsPayers == false && IsPayer)
        {
            m_PTokenPanel_jihuo.SetActive(true);
            SoundManager.PlayOnce(m_JihuoSound);
        }
        // Stored only after the comparison above, or the purchase would go unnoticed.
        m_LastIsPayers = MyPTokenInfos?.isPayers;
        this.DrawSoon(GoToAward);
    }

    /// <summary>A press beside the awards: what the scroll has reached is shown off again.</summary>
    public void OnScrollViewClick()
    {
        (m_ClickPewview, m_MainIndex) = (false, -1);
        // The scroll has not moved, so without the index being set to -1 this call would return
        // early and leave the pressed award on show.
        FollowScroll();
    }

    public void OnPTokenBuyExpUI()
    {
        if (!PTokenIcon.CheckOpen()) return;
        // No level row, or one with a negative Exp, counts as the top level, so no price is asked
        // for.
        if (PTokenAwardTableInfo.MyLevelConfig() is not { Exp: >= 0 }) UILobby.Current?.ShowTips(Localization.MaxLvl);
        else Opening.Send(new HttpRequestBuyPTokenExpInfo(), static price =>
        {
            BuyPTokenExpInfo = price;
            // A count below 1 means that no purchase is left, and a tip takes the place of the
            // dialog.
            if (price.count < 1) UILobby.Current?.ShowTips(Localization.GroupBuyMaxTimeTips);
            else ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenBuyExpUI, price, null, null);
        });
    }

    public void OnPTokenBuyTokenUI()
    {
        if (!PTokenIcon.CheckOpen()) return;
        m_BuyTokenBtnTips.SetActive(ShowBuyTokenBtnTis = false);
        if (IsPayer) UILobby.Current?.ShowTips(Localization.HasBuyToken);
        else UILobby.Current?.Open(m_PTokenBuyTokenUI);
    }

    public void OnBatchReceive()
    {
        // Counted before the request goes out, so the prompt is given the number that was due at
        // the press.
        int count = PTokenAwardTableInfo.OfSeason.Sum(static row => row.Claimable);
        Opening.OnceForPlayer(new HttpRequestBatchReceiveLvlReward(), first =>
            UILobby.Show<PTokenBuyPromptUI>(m_PTokenBuyPromptUI.Owner)?.OnBatchReceivePToken(count, static () => RefreshPTokenInfos(), first));
    }

    /// <summary>To the first that can be claimed, or else to the player's level.</summary>
    void GoToAward()
    {
        // The subtraction binds tighter than the fallback: if nothing can be claimed, the whole
        // left side is null and the player's level is used as it is.
        int index = m_SeasonConfigTable.Find(static row => row.Claimable > 0)?.Level - 1 ?? PTokenAwardTableInfo.MyLevel();
        // The width of all columns less that of the view, which is the farthest the track may
        // move. It is 0 when the columns fit, so a short track stays put.
        float farthest = Math.Max(m_SeasonConfigTable.Count * ScrollItemW - m_Scroll.View.Size.X, 0);
        // The content moves left, hence the negative sign. For level 8 the index is 7, less the
        // lead of 2 makes 5, and 5 * 156 gives an X of -780 unless the end of the track comes
        // first.
        m_ScrollContent.AnchoredPosition = m_ScrollContent.AnchoredPosition with { X = -Math.Clamp((index - c_Lead) * ScrollItemW, 0, farthest) };
        m_MainIndex = -1;
        FollowScroll();
    }

    void FollowScroll()
    {
        // The inverse of the step in GoToAward: an X of -780 gives 5 columns, plus the lead makes
        // 7. A column partly scrolled out counts as gone, so -781 gives 8. Max takes care of a
        // track pulled beyond its start.
        int main = MainIndex(m_SeasonConfigTable, (int)MathF.Ceiling(Math.Max(-m_ScrollContent.AnchoredPosition.X, 0) / ScrollItemW) + c_Lead);
        if (main == m_MainIndex) return;
        PTokenAwardTableInfo? row = m_SeasonConfigTable.ElementAtOrDefault(m_MainIndex = main);
        m_HighlightAward.Owner.SetActive(row != null);
        if (row != null) m_HighlightAward.SetData(row, OnClickPreview);
        // The pinned column follows the scroll in any case; only the preview is held back while a
        // pressed award is on show.
        if (!m_ClickPewview) Preview(row?.Main, row?.Previews ?? []);
    }

    void OnClickPreview(PTokenAwardTableInfo level, ItemInfo award)
    {
        m_ClickPewview = true;
        Preview(award, level.Previews);
    }

    /// <summary>
    /// Without a known item the name is emptied, and the charm and the model are hidden.
    /// </summary>
    void Preview(ItemInfo? award, int[] kit)
    {
        DropItem? item = LocalResources.DropItemTable.Find(award?.itemID ?? 0);
        int charm = item == null ? 0 : LocalDataCenter.GetCharmValue(item.Id);
        (m_PreviewName.Value, m_CharmText.Value) = (item?.Name ?? "", $"+{charm}");
        m_Charm.SetActive(charm > 0);
        m_Preview.Owner.SetActive(item != null);
        if (item == null) return;
        // An award that is a look is worn together with its kit. Pieces are put on in order, so a
        // later one replaces an earlier one of its kind, and also that part of the award's own
        // look. Ids missing from the item table are skipped. Other awards are shown as plain
        // items.
        if (AwardLook.Of(item) is { } look) m_Preview.Wear(kit.Select(LocalResources.DropItemTable.Find).OfType<DropItem>().Aggregate(look, PutOn));
        else m_Preview.Show(award!);
    }

    /// <summary>
    /// Changes one part of the look and keeps the others. A kind not listed here leaves the look as
    /// it was.
    /// </summary>
    static AwardLook PutOn(AwardLook look, DropItem item) => item.Type switch
    {
        DropItemType.Skin => look with { Skin = item.TypeId },
        DropItemType.Decoration => look with { Decoration = item.TypeId },
        DropItemType.HangWidget => look with { Pendant = item.TypeId },
        DropItemType.TailPipe => look with { TailPipe = item.TypeId },
        DropItemType.Wings => look with { Wings = item.TypeId },
        DropItemType.Body => look with { Body = item.TypeId },
        _ => look,
    };
}
