using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A way to the wishing draw that tells of chances left, and says once a day that it is new.</summary>
public class WishingDrawIcon : EventDoor
{
    const string c_ShownKey = "WishingDrawIcon";

    public SceneObject m_Tips;

    public void OnClicked()
    {
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.WishingDraw);
        if (m_Tips.ActiveSelf) SetPrefValue(c_ShownKey, UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now));
        m_Tips.SetActive(false);
    }

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.WishingDrawTime, settings.WishingDrawGrade);
    protected override bool HasNews(ModuleStatusTip states) => WishingDrawInfo?.count > 0;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        string today = UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now);
        m_Tips.SetActive(GetPrefValue(c_ShownKey, "") != today);
        SetPrefValue(c_ShownKey, today);
    }
}

/// <summary>The lobby's way to the wishing draw where it runs alone.</summary>
public class SingleWishDrawActivityIcon : EventDoor
{
    public void OnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.WishingDraw);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.WishingDrawTime, settings.WishingDrawGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.WISHINGDRAW, 0);
}
