/*
 * Puts the ghost skin's door in the lobby, under the time window and grade that the settings give.
 * The red point shows while the item isn't owned and the stored day differs from today's. Opening
 * stores the day, and the icon redraws on ownership news and at the change of day.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the ghost skin, with a red point once a day for who hasn't got it.</summary>
public class GhostSkinActivityIcon : RecordDoor
{
    public const int ActivityGhostItemID = 180000;
    const string PREFKEY = "GhostSkinActivityIcon_KEY";

    /// <summary>
    /// The invariant culture keeps the stored text comparable after a change of the device's
    /// language.
    /// </summary>
    static string Today => UtcTimeStamp.NowDateTime.ToString("d", System.Globalization.CultureInfo.InvariantCulture);

    protected override OpenModuleType Module => OpenModuleType.GhostSkinActivity;

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.ghostSkinActivityTime, settings.messUnlockGrade);
    protected override bool HasNews(ModuleStatusTip states) => !IsOwnedGhostSkin(ActivityGhostItemID) && GetPrefValue(PREFKEY, "") != Today;
    protected override void Request() => RefreshGhostSkinInfo();

    protected override void Open()
    {
        base.Open();
        // Has to come before the refresh, which then finds today's date stored.
        if (m_RedPoint.ActiveSelf) SetPrefValue(PREFKEY, Today);
        RefreshUI();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Listen(ref OnGhostSkinInfoChange, RefreshUI);
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, RefreshUI);
    }
}
