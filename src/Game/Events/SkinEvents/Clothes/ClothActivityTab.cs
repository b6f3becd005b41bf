using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public enum ClothAwardButtonState { CanGet, CanNotGet, Got, None }

public abstract class ClothActivityTab : RecordTab
{
    public SceneObject m_AwardContent;
    public ClothAwardItem m_ClothAwardItem;

    protected override ref VoidCallback? Changed => ref OnClothActivityChanged;

    /// <summary>Hands out what the servers have given.</summary>
    protected static ItemInfo[]? Given(ItemInfo[]? items)
    {
        RefreshClothActivity();
        return items;
    }

    protected static bool StillRuns(ActivityTime? time)
    {
        if (!IsDuringActivity(time)) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        return IsDuringActivity(time);
    }

    protected void ShowEffect(ClothActivityFX effect) => Owner.GetAbove<ClothActivityUpUI>()?.m_FXState.State = effect;

    protected void ShowBundle(ClothActivityInfo? row, ActivityTime? time)
    {
        m_AwardContent.Fill(m_ClothAwardItem, SkinItems.Zip(row?.Awards ?? [], row?.Counts ?? []), static (item, award) =>
            item.SetInfo(award, ClothAwardButtonState.None));
        Facts.Show(row?.RuleDesc ?? 0, time);
    }
}

public class ClothAwardItem : Component
{
    /// <summary>The wardrobe's page on which clothes are summoned.</summary>
    const int c_Summoning = 2;

    public DropItemUI m_DropItem;
    public Text m_Desc;
    public UIState<ClothAwardButtonState>? m_ButtonState;

    VoidCallback? m_OnClickCallBack;

    public void SetInfo(ItemInfo award, ClothAwardButtonState buttonState, string descText = "", VoidCallback? onClickCallBack = null)
    {
        m_OnClickCallBack = onClickCallBack;
        m_DropItem.SetInfo(award.itemID, descText == "" ? 0 : award.itemCount);
        m_Desc.Value = descText != "" ? descText : $"{LocalResources.DropItemTable.Get(award.itemID).Name}X{award.itemCount}";
        m_ButtonState?.State = buttonState;
    }

    public void OnGetButtonClick() => m_OnClickCallBack?.Invoke();
    public void OnJumpButtonClick() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.Cloth, subModule: c_Summoning);
}

/// <summary>An award for each star that the cloth is summoned to.</summary>
public class SpecialAwardClothActivityUI : ClothActivityTab
{
    static List<ClothActivityInfo> Rows => ClothActivityUpUI.Rows(ClothActivityType.SpecialAward);

    public override void RefreshUI()
    {
        if (ClothActivity?.specialAwardInfo is not { } info) return;
        ShowEffect(ClothActivityFX.Awards);
        m_AwardContent.Fill(m_ClothAwardItem, Rows.Index(), (item, row) => item.SetInfo(
            SkinItems.Zip(row.Item.Awards, row.Item.Counts).First(), StateOf(row.Index), row.Item.Param1, () => OnReceiveClick(row.Index)));
        Facts.Show(Rows.FirstOrDefault()?.RuleDesc ?? 0, info.time);
    }

    public void OnReceiveClick(int awardID)
    {
        if (!StillRuns(ClothActivity?.specialAwardInfo?.time)) return;
        if (StateOf(awardID) == ClothAwardButtonState.CanGet)
            Opening.Claim(new HttpRequestClothActivitySpecialAwardReceive { clothID = Rows[awardID].Conditions.FirstOrDefault() }, static answer =>
                Given(answer.items));
        else UILobby.Current?.ShowTips(StateOf(awardID) == ClothAwardButtonState.Got ? Localization.Lead : Localization.CannotRecevie);
    }

    static ClothAwardButtonState StateOf(int index) =>
        ClothActivity?.specialAwardInfo?.receiveStatus is { } states && index < states.Length ? (ClothAwardButtonState)states[index]
            : ClothAwardButtonState.CanNotGet;
}

/// <summary>A bundle for real money.</summary>
public class DiscountGiftClothActivityUI : ClothActivityTab
{
    public enum Sale { Buy, Bought }

    public UIState<Sale> m_ButtonState;
    public Text m_BuyButtonText, m_OriginalPriceText;

    public static ClothActivityInfo? CurrentGift =>
        ClothActivityUpUI.Rows(ClothActivityType.DiscountGift).Find(static row =>
            int.TryParse(row.Param1, out int id) && id == ClothActivity?.discountGiftInfo?.goodsID);

    public override void RefreshUI()
    {
        if (ClothActivity?.discountGiftInfo is not { } info) return;
        ClothActivityUpUI.MarkOfferSeen();
        ShowEffect(ClothActivityFX.Awards);
        ShowBundle(CurrentGift, info.time);
        m_BuyButtonText.Value = StringUtility.Format(Localization.RmbBuy, LocalResources.GoodsTable.Get(info.goodsID).Price / 10);
        m_OriginalPriceText.Value = $"{Localization.OldPrice}:{CurrentGift?.Param2}";
        m_ButtonState.State = info.isBuy ? Sale.Bought : Sale.Buy;
    }

    public void OnBuyClick()
    {
        if (ClothActivity?.discountGiftInfo is not { } info || !StillRuns(info.time)) return;
        if (info.isBuy) Debugger.LogError("Cloth Activity Buy Error:gift had bounght");
        else if (CurrentGift is not { } gift) Debugger.LogError("Cloth Activity Buy Error:m_CurrentGift is null");
        else PaymentUtility.Buy(info.goodsID, _ =>
        {
            RefreshAssetsInfo();
            CommonRewardPopupUI.Show(null, Given(SkinItems.Zip(gift.Awards, gift.Counts)), null);
        });
    }

    protected override void OnStart() => PaymentUtility.RestorePay();

    protected override void OnEnabled()
    {
        ClothActivityUpUI.MarkOfferSeen();
        base.OnEnabled();
    }
}
