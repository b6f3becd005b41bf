using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells the pass, alone or as the rapid one, with the skins and the other awards that it holds.</summary>
public class PTokenBuyTokenUINew : UIEventListener
{
    /// <summary>The page was opened from the card in the lobby.</summary>
    [PerLogin] public static bool FromLobby = true;

    /// <summary>The skins, and the other awards.</summary>
    public SceneObject m_AwardView, m_AwardViewN;
    public PTokenHideAwardItem m_Item;
    public PTokenItemPreview m_GreatPrize;
    public Text m_extraExp, m_SeasonName, m_Ends;

    /// <summary>When the season ends whose pass is offered.</summary>
    int m_End;

    static IEnumerable<PassAwardEntry> Skins => PTokenAwardTableInfoNew.OfSeason.Where(static row => row.Award.itemID > 0).Paid()
        .Where(static award => award.Kind == DropItemType.Skin)
        .Select(static award => award.IsFree ? award with { Count = Localization.FreeRefresh } : award);

    public override void OnEnterUI(int param)
    {
        Opening.ReportStay(FromLobby ? "84" : "72", FromLobby ? "85" : "73");
        PaymentUtility.RestorePay();

        m_SeasonName.Value = PlayerInfo?.seasonName ?? "";
        m_End = Settings?.pTokenTime?.endDate ?? 0;
        m_Ends.CountTo(m_End, write: static left =>
            StringUtility.Format(Localization.MailRemainTime, UITimeText.GetFormatTime(left, "")));
        m_extraExp.Value = PTokenPurchase.ExpOffer;
        if (PTokenAwardTableInfoNew.FindLevelConfig(PTokenAwardPanelNew.KeyLevel) is { PayAward.Length: > 0 } key) m_GreatPrize.Show(key, 0);
        m_AwardView.Fill(m_Item, Skins);
        m_AwardViewN.Fill(m_Item, PassAwards.Locked(PTokenAwardPanelNew.LimitLevel).Where(static award => award.Kind != DropItemType.Skin)
            .Merged().Ranked(PTokenHideAwardPanel.Order));
    }

    public void OnConfirm() => Buy(PTokenPurchase.TokenGoodsId, FromLobby ? "89" : "86");
    public void OnConfirm2() => Buy(PTokenPurchase.AccelerateTokenGoodsId, FromLobby ? "90" : "87");

    void Buy(int goodsID, string report)
    {
        VoidCallback close = Opening.Guard(Owner.Get<UIPage>()!.GoBack);
        if (PTokenOffers.IsLate(m_End))
        {
            close();
            return;
        }
        // Each season's pass holds much the same looks.
        Ownership.AskBefore(PassAwards.Locked(int.MaxValue).Select(static award => award.Item), () => PTokenPurchase.Buy(goodsID, () =>
        {
            ReportClickEvent(report);
            close();
        }));
    }
}
