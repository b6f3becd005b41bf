using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the two draws of ornaments. Its red point comes back every day.</summary>
public class DecorateButton : EventDoor
{
    const string DECORATEUP_ACTIVITY_PREF_KEY = "decorateUp_activity_pref_key";

    static string Today => $"{UtcTimeStamp.GetNowDateNumber}";

    public static string GetActivityDateText() => (Settings?.decorateUpActivityTime).Written(EventDates.WithYear);

    /// <summary>A player who has pulled the lever for the last time is shown the ring.</summary>
    public void OnClick()
    {
        ReportClickEvent("59");
        SetPrefValue(DECORATEUP_ACTIVITY_PREF_KEY, Today);
        RefreshUI();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.DecorateUpActivity, onShow: static () =>
            UILobby.Current?.CurrentPopup()?.Owner.GetBelow<UITabPage>()?.SetSelectedTabIndex(DecorateNewActivity.IsUsedUp ? 1 : 0));
    }

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.decorateUpActivityTime, settings.decoUpUnlockGrade);
    protected override bool HasNews(ModuleStatusTip states) => GetPrefValue(DECORATEUP_ACTIVITY_PREF_KEY, "") != Today;
}
