using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Both cards side by side, in the event hall and in the store.</summary>
public class WeekMonthCardActivityUI : Component
{
    protected override void OnEnabled() => GetMyVipInfo(VipCard.RefreshRedPoint);
}
