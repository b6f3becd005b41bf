using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A tab of the store, as a row of its table describes it.</summary>
public class DirectStoreTabItem : Component
{
    public UITabButton m_Button;
    public Image m_Icon;

    public DirectTabConfigInfo TabItemData { get; set; } = new();

    /// <summary>A negative begin or end is none.</summary>
    public ActivityTime Time => new()
    {
        beginDate = TabItemData.BeginTime < 0 ? int.MinValue : TabItemData.BeginTime,
        endDate = TabItemData.EndTime < 0 ? int.MaxValue : TabItemData.EndTime,
    };

    public bool IsOpen => IsDuringActivity(Time) && IsUnlocked(TabItemData)
        && (TabItemData.Type != DirectStoreType.DiamondStore || Settings?.rechargeStatus == 2);

    public static bool IsUnlocked(DirectTabConfigInfo tab) => PlayerInfo?.bestGrade >= tab.Type switch
    {
        DirectStoreType.RandomStore => Settings?.randomStoreUnlockGrade,
        DirectStoreType.ClothStore => Settings?.clothUnlockGrade,
        _ => tab.Grade,
    };
}
