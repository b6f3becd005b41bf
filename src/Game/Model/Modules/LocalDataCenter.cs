using GameMessages;
using PlatformID = GameMessages.PlatformID;

namespace Game;

/// <summary>Questions that many screens ask of the player's data. Without the answers to them they are answered 0, false or null.</summary>
[PerLogin]
public static partial class LocalDataCenter
{
    public const string NEW_ARRIVAL_PENDANTS = "NewArrivaPendants", KEY_LAST_AUTO_POPUP_GRADEINFO = "Grade_AutoPopupGradeInfoUIKey",
        KEY_UNION_PIECE_REDPOINT = "Union_Piece_RedPoint", KEY_FIRST_RECHARGE_SHOW_7_DAYS = "FirstRechargeShow7days";

    public static readonly Color
        QUALITY_COLOR_GREEN = Rgb(96, 156, 6), QUALITY_COLOR_BLUE = Rgb(9, 119, 172), QUALITY_COLOR_PURPLE = Rgb(124, 17, 191),
        QUALITY_COLOR_ORANGE = Rgb(220, 63, 10), QUALITY_COLOR_RED = Rgb(178, 25, 35);

    /// <summary>Items that renew a pendant for 7 or 30 days.</summary>
    public const int RENEW_TICKET_GREEN_7_ID = 4061, RENEW_TICKET_GREEN_30_ID = 4062, RENEW_TICKET_PURPLE_7_ID = 4063,
        RENEW_TICKET_PURPLE_30_ID = 4064, RENEW_TICKET_ORANGE_7_ID = 4065, RENEW_TICKET_ORANGE_30_ID = 4066;

    /// <summary>How many times likelier an event makes its looks.</summary>
    public const int LuckyToySkinDrawUpProbability = 3, LuckyToySkinDrawDownProbability = 10, LuckyToyPendantDrawDownProbability = 10;

    /// <summary>The guild whose members were asked for last.</summary>
    public static int LastUnionID;

    /// <summary>The first-recharge page has opened by itself.</summary>
    public static bool HadShowedFirstRechargeBag;

    static Color Rgb(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f, 1);

    /// <summary>0 before the login.</summary>
    public static uint MyRoleID => LocalPlayerDatabase.LoginInfo?.roleID ?? 0;
    public static bool IsMyRoleID(uint roleID) => LocalPlayerDatabase.LoginInfo?.roleID == roleID;
    public static bool IsPlayerTourist => LocalPlayerDatabase.LoginPlatformID == PlatformID.Tourist;

    /// <summary>A new record each time.</summary>
    public static HeadInfo? MyHeadInfo => LocalPlayerDatabase.PlayerInfo?.publicInfo is not { } mine ? null : new HeadInfo
    {
        roleID = MyRoleID, name = mine.name, icon = mine.icon, sex = mine.sex, vipExpireTime = mine.vipExpireTime,
        curHeadBox = mine.curHeadBox, reservedParams = [.. mine.reservedParams ?? []],
    };

    public static void Clear()
    {
        RedPacketContext.Reset();
        GiftBroadcastContext.Reset();
        DressLevelManager.Inst.Reset();
    }

    // What players' records hold beside their fields

    /// <summary>0 when it isn't there; the level of dresses begins at 1.</summary>
    public static int GetParam(PlayerPublicInfo? info, PublicParamType type) =>
        Math.Max(type == PublicParamType.DressLevel ? 1 : int.MinValue, info?.reservedParams.At((int)type) ?? 0);
    public static int GetParam(HeadInfo? info, PublicParamType type) => info?.reservedParams.At((int)type) ?? 0;

    public static void SetParam(PlayerPublicInfo? info, PublicParamType type, int param)
    {
        if (info?.reservedParams is { } all && (uint)type < (uint)all.Length) all[(int)type] = param;
    }

    // Red points that the server keeps for single items

    public static void RefreshRedPointModuleInfo(ModuleType module, int subModuleID, ObjectCallback<HttpResponseRedPointModuleInfo>? response) =>
        GameHttpManager.Inst?.SendNoWait(new HttpRequestRedPointModuleInfo { module = (int)module, subModuleID = subModuleID }, response);

    public static void SetRedPointModuleInfo(ModuleType module, int subModuleID, RedPointItemInfo[] items, VoidCallback? onSuccess = null) =>
        GameHttpManager.Inst?.Send(new HttpRequestSetRedPointModule { module = (int)module, subModuleID = subModuleID, items = items }, _ =>
        {
            onSuccess?.Invoke();
            ModuleStatusTip.Inst?.RefreshStatus();
        });
}
