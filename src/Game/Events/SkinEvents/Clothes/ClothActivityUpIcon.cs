/*
 * Request leaves a flag once the record has been refreshed, and OnFrame waits with it until the
 * lobby is at home. Only then does ClothActivityUpUI decide whether there is an offer to announce.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the cloth event. It announces a new offer as soon as the lobby is clear.</summary>
public class ClothActivityUpIcon : RecordDoor
{
    bool tryShowNewGift;

    protected override OpenModuleType Module => OpenModuleType.ClothActivityUp;

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (ClothManager.IsClothOpen() ? settings.clothActivityTime : null, 0);
    protected override bool HasNews(ModuleStatusTip states) => ClothActivityUpUI.RedPoint;
    protected override void Request() => RefreshClothActivity(() => tryShowNewGift = true);

    protected override void Open()
    {
        ReportClickEvent("54");
        base.Open();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Listen(ref OnClothActivityChanged, RefreshUI);
        // The red point also depends on the offer last marked as seen, which can change without a
        // new record.
        this.WhileShown().Listen(ref ClothActivityUpUI.OnRedPointChanged, RefreshUI);
    }

    protected override void OnFrame()
    {
        if (!tryShowNewGift || UILobby.Current is not { InHome: true }) return;
        // Cleared before the call, so each refresh leads to one attempt, even if no popup comes of
        // it.
        tryShowNewGift = false;
        ClothActivityUpUI.TryShowGiftUI();
    }
}
