/*
 * Lists the pendant packs and previews the chosen one on the player's current skin. Opening the
 * page follows the packs' signal and requests fresh data; UpdateContent rebuilds the rows and
 * chooses one. That choice and the clicks on rows both go through NotifyToggleOn, which keeps at
 * most one row selected and redraws the snake.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Packs with a pendant, for real money. The player's own snake wears that of the chosen pack.</summary>
public class HangWidgetGiftUI : UIEventListener, IExample
{
    public GiftHangWidgetItem m_GiftItemPrefab;
    public SceneObject m_Gifts, m_Empty;
    public SlitherPreviewUI m_SkinPreview;
    public CanvasGroup m_Canvas;
    public Text m_Time;

    List<GiftHangWidgetItem> m_Toggles = [];
    /// <summary>
    /// What the jump to this page asked for, if anything; its pack is preferred in UpdateContent.
    /// </summary>
    DropItem? m_Wanted;

    public override void OnEnterUI(int param)
    {
        // Set before the signal is followed, because UpdateContent reads it.
        m_Wanted = JumpModuleManager.Inst?.Wanted;
        Opening.Follow(ref OnHangWidgetGiftsInfoChanged, UpdateContent);
        RefreshHangWidgetGiftsInfo();
        ReportClickEvent("9");
        m_Time.CountTo(Settings?.HangWidgetGiftEndTime ?? 0);
    }

    protected override void OnStart() => PaymentUtility.RestorePay();

    /// <summary>Null chooses none.</summary>
    public void NotifyToggleOn(GiftHangWidgetItem? toggle)
    {
        foreach (GiftHangWidgetItem row in m_Toggles) row.Select(row == toggle);
        // The rows are marked already; without a known skin only the preview is left out.
        if (PlayerInfo?.currentSkin is not { skinID: var skin }) return;
        SkinRelation worn = UsableLooksOf(skin);
        // Only the pendant comes from the pack, or 0 for none; the other looks are those the
        // player wears.
        m_SkinPreview.PreviewSkins(skin, toggle?.HangWidgetID ?? 0, worn.ornamentID, worn.tailPipeID, worn.wingsID, worn.bodyID);
        m_Canvas.Alpha = 0;
        m_Canvas.Owner.FadeTo(1, .2f);
    }

    /// <summary>
    /// Chooses the wanted pack if it is still for sale, otherwise the later unsold one of the first
    /// two. If the second is bought, the first is chosen; if both are, none.
    /// </summary>
    void UpdateContent()
    {
        m_Toggles = m_Gifts.Fill(m_GiftItemPrefab, HangWidgetGiftsInfo?.gifts, static (row, gift) => row.SetInfo(gift));
        // No data yet is not the same as no packs: the empty notice waits for an answer.
        m_Empty.SetActive(HangWidgetGiftsInfo != null && m_Toggles.Count == 0);
        m_Time.Owner.SetActive(!m_Empty.Active);
        // The second pack is the finer one.
        NotifyToggleOn(m_Toggles.Find(row => !row.Info.purchased && row.HangWidgetID == m_Wanted?.TypeId)
            ?? m_Toggles.Take(2).LastOrDefault(static row => !row.Info.purchased));
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("bought", () => Pretend(static info => info.gifts[1].purchased = true)) { MadeUp = true },
        new("ended", () => Pretend(static info => info.gifts = [])) { MadeUp = true },
    ];

    void Pretend(Action<HttpResponseHangWidgetGifts> change)
    {
        // Changes the database's own data, so the packs must have been loaded before.
        change(HangWidgetGiftsInfo!);
        UpdateContent();
    }
}
