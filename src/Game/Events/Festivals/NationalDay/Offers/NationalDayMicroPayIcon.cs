using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the holiday's small offers.</summary>
[PerLogin]
public class NationalDayMicroPayIcon : EventDoor
{
    /// <summary>The player has seen that something can be exchanged, and isn't told again.</summary>
    public static bool m_IsRedPointShowed;

    static ActivityTime? Window => GetExchangeActivityTime((int)NationalDayMicroPayUI.NationalDayExchangeType.DEFAULT);

    public static ActivityTime? GetExchangeActivityTime(int type) => Settings?.exchangeTaskTime?.FirstOrDefault(time => time.moduleType == type);

    /// <summary>The module's state tells of the free gift in its tens, and of the exchange in its units.</summary>
    public static void GetRedPoint(out bool free, out bool exchange)
    {
        int state = ModuleStatusTip.Inst?.GetValue(ModuleType.POINT_MICROPAYMENT_2, 0) ?? 0;
        (free, exchange) = (state / 10 == 1, state % 10 == 1);
    }

    public void OnClick()
    {
        if (StillRuns()) JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.NationalDayMicroPay);
    }

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (Window, settings.microPay2Grade);

    protected override bool HasNews(ModuleStatusTip states)
    {
        GetRedPoint(out bool free, out bool exchange);
        return free || exchange && !m_IsRedPointShowed;
    }
}
