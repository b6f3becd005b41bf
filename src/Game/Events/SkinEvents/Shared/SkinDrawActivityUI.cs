/*
 * Sells one draw for real money, rolls through the family's skins and shows the one that was won.
 * A single number carries the state: RefreshUI takes it from the record, ShowDraw and ShowOffer
 * pass it on, and ShowState turns it into the visible buttons. Paying and drawing set that state
 * at once and then ask for the record again. Derived tabs can replace the goods, the request, the
 * record and the visit report.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A draw that is paid for once with real money, and always brings one of a family's skins. Other events derive theirs from it.</summary>
public class SkinDrawActivityUI : RecordTab
{
    public const int c_DrawSkinPayID = 800004;

    /// <summary>A draw's state; above them it is the item that was drawn.</summary>
    protected const int NotPaid = 0, Paid = -1;

    public SkinRoll m_Roll;
    public SceneObject m_RechargeBtn, m_DrawSkinBtn, m_Drawn;
    public Text m_Price, m_txtDrawTip;

    /// <summary>What a draw brings.</summary>
    public Text m_Text1;

    protected override ref VoidCallback? Changed => ref OnSkinActivityChanged;
    protected virtual int GoodsID => c_DrawSkinPayID;
    protected virtual CommonAwardListType Winners => CommonAwardListType.Skin6RmbActivity;

    public override void RefreshUI()
    {
        if (SkinActivity is not { } record) return;
        // Between the frames it offers what either part of the record has.
        bool isDown = GetSkinActivitState() == SkinActivitStates.DownFrame || record.upFrameInfo?.draw6_SkinIDAry is not { Length: > 0 };
        (uint[]? skins, int? state) = isDown ? (record.downFrameInfo?.draw6_SkinIDAry, record.downFrameInfo?.draw6_SkinID)
            : (record.upFrameInfo!.draw6_SkinIDAry, record.upFrameInfo.draw6_SkinID);
        // A missing row gives rule 0, which hides the help button. The dates are the draw's own
        // while that window runs, otherwise those from the settings.
        ShowDraw(skins, state ?? NotPaid, LocalResources.GetSkinActivityInfo((int)SkinActivityEnum.Draw6Yuan)?.RuleDesc ?? 0,
            IsDuringActivity(record.draw6YuanTime) ? record.draw6YuanTime : Settings?.drawSkinActivityTime);
    }

    public void OnClickRechargeBtn()
    {
        if (this.IsDrawing()) return;
        PaymentUtility.Buy(GoodsID, _ =>
        {
            UILobby.Current?.ShowTips(Localization.BuySuccessTxt);
            // Offers the draw without waiting for the new record. The page may be gone by the time
            // the payment ends, but the record is requested either way.
            if (this.Alive()) ShowState(Paid);
            RequestRecord();
        });
    }

    /// <summary>
    /// AskDraw delivers the item, the roll runs to it and calls stopped, and the last callback then
    /// shows the skin. The mask covers the page meanwhile.
    /// </summary>
    public void OnClickDrawBtn() => this.RunDraw<ItemInfo>(AskDraw, ShowMask, (skin, stopped) => m_Roll.Play(skin.itemID, stopped), skin =>
    {
        if (this.Alive()) ShowState(skin.itemID);
        RequestRecord();
        GainNewRoleUI.Present(skin, tellWhere: true);
    });

    public void OnCommonAwardShowClick() => CommonAwardsNoticeUI.Show(null, (int)Winners, null);
    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.SkinDrawActivityProbabilityUI, null, null, null);

    protected virtual void RequestRecord() => RefreshSkinActivity();

    /// <summary>
    /// An override must pass the drawn item to the callback, because the roll needs its itemID as
    /// the target.
    /// </summary>
    protected virtual void AskDraw(Action<ItemInfo> drawn) => GameHttpManager.Inst?.Send(new HttpRequestDraw6YSkinActivity(),
        answer => drawn(new() { itemID = (int)answer.DrawSkinID, itemCount = answer.skincount }));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        NoteVisit();
    }

    protected virtual void NoteVisit() => ReportClickEvent("37");

    protected void ShowDraw(uint[]? skins, int state, int ruleDesc, ActivityTime? time)
    {
        ShowOffer(Array.ConvertAll(skins ?? [], static id => (int)id), state);
        Facts.ShowText(ruleDesc, time.Written(EventDates.WithYear));
    }

    protected override void OnStart() => PaymentUtility.RestorePay();

    protected void ShowOffer(int[] skins, int state)
    {
        // A record that comes in between would give the result away.
        if (this.IsDrawing()) return;
        m_Roll.SetSkins(skins, state);
        m_Price.Value = StringUtility.Format(Localization.RmbBuy, LocalResources.GoodsTable.Get(GoodsID).Yuan);
        ShowState(state);
        // Has to follow ShowState, which would turn the buy button on again for state 0. Without
        // skins there is nothing to sell.
        if (skins.Length == 0) m_RechargeBtn.SetActive(false);
        else if (state <= NotPaid && Ownership.HasAll(skins))
            m_Text1.Value = Localization.StoreDrawFamilyComplete;
    }

    /// <summary>
    /// Exactly one of the three parts shows for the states in use: 0 offers the purchase, -1 the
    /// draw, and an item such as 101034 the result with its name.
    /// </summary>
    void ShowState(int state)
    {
        m_RechargeBtn.SetActive(state == NotPaid);
        m_DrawSkinBtn.SetActive(state == Paid);
        m_Drawn.SetActive(state > 0);
        if (state > 0) m_txtDrawTip.Value = LocalResources.DropItemTable.Get(state).Name;
    }
}
