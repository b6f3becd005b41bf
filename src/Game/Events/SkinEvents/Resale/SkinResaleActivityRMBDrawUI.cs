/*
 * Fits the resale activity's paid draw into the shared page of SkinDrawActivityUI. The overrides
 * supply the goods, the list of winners, the requests and the change event, while RefreshUI turns
 * the record and table row into texts and an offer. The winning side chooses the background and
 * the text parameters.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The paid draw of one of the winning family's skins.</summary>
public class SkinResaleActivityRMBDrawUI : SkinDrawActivityUI
{
    public enum Side { Orchard, Toys }

    public Text m_Text2, m_Text3;

    public UIState<Side> m_BgState;

    static SkinResaleActivitysTableInfo Row => SkinResaleActivityUI.TableInfo(SkinResaleActivityType.RMBDraw);

    protected override ref VoidCallback? Changed => ref OnSkinResaleActivityChanged;
    protected override int GoodsID => Row.GoodID;
    protected override CommonAwardListType Winners => CommonAwardListType.SkinResaleRmbDrawActivity;

    public override void RefreshUI()
    {
        if (SkinResaleActivity is not { rmbDrawInfo: { } draw } record) return;
        m_BgState.State = SkinResaleActivityUI.IsFirstSide ? Side.Orchard : Side.Toys;
        // The three empty texts at the end make indexes 0 to 3 valid however few parts the table
        // holds: "a|b" becomes a, b and three blanks.
        string[] texts = [.. (SkinResaleActivityUI.IsFirstSide ? Row.Param1 : Row.Param2).Split('|'), "", "", ""];
        Facts.ShowText(Row.RuleDesc, StringUtility.Format(texts[0], record.rmbDrawTime.Days()));
        m_Text1.Value = texts[1];
        m_Text2.Value = texts[2];
        m_Text3.Value = texts[3];
        // Status 0 is unpaid and 1 is paid but not drawn; for others the id of the drawn skin is
        // passed.
        ShowOffer(Array.ConvertAll(SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.RMBDraw), SkinItems.ForGood),
            draw.buyStatus switch { 0 => NotPaid, 1 => Paid, _ => draw.skinID });
        // Whoever has the whole family reads instead what the draw becomes, and of no chances.
        if (m_Text1.Value != texts[1]) m_Text3.Value = "";
    }

    protected override void RequestRecord() => RefreshSkinResaleActivityInfo();

    /// <summary>
    /// Turns the answer's skin id and count into the single item that the shared page expects.
    /// </summary>
    protected override void AskDraw(Action<ItemInfo> drawn) =>
        GameHttpManager.Inst?.Send(new HttpRequestSkinResaleRMBDraw(), answer => drawn(new() { itemID = answer.skinID, itemCount = answer.count }));

    protected override void NoteVisit() =>
        SeenOffers.MarkSeen(SkinResaleActivityUI.LAST_SKIN_RESALE_RMB_DRAW_OPEN_END_DATE, SkinResaleActivity?.rmbDrawTime);
}
