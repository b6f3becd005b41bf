/*
 * Keeps the server's answers about skin, cloth, pendant, evolution and resale events, and derives
 * from them what is open to the player. The refresh methods ask the server and replace a static
 * field with each answer. The checks send nothing: they read those fields, Settings, PlayerInfo
 * and the resource tables, so they are only as recent as the last answer. Whether a family is on
 * or off the shelf depends on its table times together with what the player holds of it.
 */
using GameMessages;

namespace Game;

// Events around skins that come to the shelf or leave it.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnSkinActivityChanged;
    public static VoidCallback? OnClothActivityChanged;
    public static VoidCallback? OnSkinEvolutionActivityChanged;
    public static VoidCallback? OnSkinResaleActivityChanged;

    /// <summary>
    /// Null here makes the award, gift and double-piece checks below answer false, while
    /// Is6YuanDrawSkinActivityOpen turns to the local table instead.
    /// </summary>
    public static HttpResponseSkinActivity? SkinActivity;
    public static HttpResponseClothActivityInfo? ClothActivity;
    public static HttpResponsePendantDownActivity? PendantDownActivityInfo;
    public static HttpResponseSkinEvolutionActivityInfo? SkinEvolutionActivity;
    public static HttpResponseSkinResaleActivityInfo? SkinResaleActivity;

    /// <summary>
    /// The answer is stored before the event is raised, so listeners that read SkinActivity see the
    /// new one; isOpenUI goes to the server unchanged.
    /// </summary>
    public static void RefreshSkinActivity(VoidCallback? onComplete = null, VoidCallback? onFailure = null, int isOpenUI = 0) =>
        Ask(new HttpRequestSkinActivity { isOpenUI = isOpenUI }, static answer =>
        {
            SkinActivity = answer;
            OnSkinActivityChanged.Raise();
        }, onComplete, onFailure);

    public static void RefreshClothActivity(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestClothActivityInfo(), static answer =>
        {
            ClothActivity = answer;
            OnClothActivityChanged.Raise();
        }, onComplete, onFailure);

    /// <summary>
    /// Unlike the other refreshes here, this raises no event, so a caller that must react to the
    /// new answer has to pass onComplete.
    /// </summary>
    public static void RefreshPendantDownActivityInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestPendantDownActivity(), static answer => PendantDownActivityInfo = answer, onComplete, onFailure);

    public static void RefreshSkinEvolutionActivityInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestSkinEvolutionActivityInfo(), static answer =>
        {
            SkinEvolutionActivity = answer;
            OnSkinEvolutionActivityChanged.Raise();
        }, onComplete, onFailure);

    public static void RefreshSkinResaleActivityInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestSkinResaleActivityInfo(), static answer =>
        {
            SkinResaleActivity = answer;
            OnSkinResaleActivityChanged.Raise();
        }, onComplete, onFailure);

    /// <summary>Whether the family is on the shelf for this player.</summary>
    public static bool InUpFrame(int residenceID) =>
        !(LocalResources.ResidenceTable.Find(residenceID)?.UpFrameTimeLeft > 0) || HasSkinOf(residenceID) || HasOrnamentOf(residenceID);

    /// <summary>Whether it is off the shelf for this player.</summary>
    public static bool InDownFrame(int residenceID) => LocalResources.ResidenceTable.Find(residenceID)?.DownFrameTimeLeft == 0
        && !HasSkinOf(residenceID) && !HasOrnamentOf(residenceID) && !HasBodyOf(residenceID);

    static bool HasSkinOf(int residenceID)
    {
        // The collected list also holds skins that are merely on show, so its length proves
        // nothing and each skin has to be tested. The call clears and refills the shared tempList;
        // nothing run inside the test may refill it.
        CollectSkinsOfResidence(residenceID, tempList);
        return tempList.Exists(static skin => IsSkinOwned(skin) || IsSkinHaveAnyPiece(skin));
    }

    /// <summary>
    /// An ornament has no family of its own: its row names a skin, and that skin's row names the
    /// family. Ornaments missing from the table are passed over.
    /// </summary>
    static bool HasOrnamentOf(int residenceID) => ArrayUtility.FindIndex(PlayerInfo?.ornaments,
        x => LocalResources.DecorationTable.Find(x.ornamentID) is { } row && FindResidenceInfoOfSkin(row.SkinID)?.Id == residenceID) >= 0;

    /// <summary>
    /// Only InDownFrame asks this, so a body alone keeps a family from counting as off the shelf
    /// but does not put it on the shelf in InUpFrame.
    /// </summary>
    static bool HasBodyOf(int residenceID) => ArrayUtility.FindIndex(PlayerInfo?.bodysOwned,
        x => LocalResources.BodyTable.Find(x.bodyID) is { } row && FindResidenceInfoOfSkin(row.SkinID)?.Id == residenceID) >= 0;

    public static SkinActivitStates GetSkinActivitState()
    {
        // The comparison is negated rather than written as "less than" because a missing player
        // compares as false, and so ends in None too.
        if (Settings is not { } settings || !(PlayerInfo?.bestGrade >= settings.luckyToyUnlockGrade)) return SkinActivitStates.None;
        // The order decides when windows overlap: with both downFrameTime and upFrameTime running,
        // the state is DownFrame.
        if (IsDuringActivity(settings.downFrameTime)) return SkinActivitStates.DownFrame;
        if (IsDuringActivity(settings.upFrameTime)) return SkinActivitStates.UpFrame;
        if (IsDuringActivity(settings.luckyToyActivityTime)) return SkinActivitStates.luckyToyActivity;
        return IsDuringActivity(settings.drawSkinActivityTime) ? SkinActivitStates.DrawSkinActivity : SkinActivitStates.None;
    }

    // Seconds until the event ends, -1 while it doesn't run.
    public static int GetSkinUpActivitRemainingTime() => TimeLeft(Settings?.upFrameTime);
    public static int GetSkinDownActivitRemainingTime() => TimeLeft(Settings?.downFrameTime);
    public static int GetPendantDownActivitRemainingTime() => TimeLeft(Settings?.pendantDownActivityTime);

    /// <summary>
    /// The end date is read only once IsDuringActivity has said yes, so that method must refuse a
    /// null window. With an end at 1000 and the time at 940 the result is 60.
    /// </summary>
    static int TimeLeft(ActivityTime? window) => IsDuringActivity(window) ? window!.endDate - UtcTimeStamp.Now : -1;

    /// <summary>
    /// With downFrameInfo present the server's window alone decides, even if it is closed.
    /// Otherwise row 9 of the table does, with both of its bounds excluded, and a missing row means
    /// closed.
    /// </summary>
    public static bool Is6YuanDrawSkinActivityOpen() => SkinActivity?.downFrameInfo != null ? IsDuringActivity(SkinActivity.draw6YuanTime)
        : LocalResources.SkinActivityTable.Find(9) is { } row && row.StartTime < UtcTimeStamp.Now && UtcTimeStamp.Now < row.EndTime;

    public static bool IsDoublePiece(int residenceID) =>
        SkinActivity?.downFrameInfo is { } down && down.residenceID == residenceID && IsDuringActivity(SkinActivity.doublePieceTime);

    // Awards that wait to be taken

    public static bool HasUpFrameCollectActivityAwards() => SkinActivity?.upFrameInfo is { } up
        && LocalResources.SkinActivityTable.Find((int)up.collectActivityId) is { } row
        && HasAward(row, up.receivedCollectActivityAwards, CollectSkinsOwnedOfResidence(row.ResidenceId, null));

    public static bool HasUpFrameLuckyToyRestoreActivityAwards() => SkinActivity?.upFrameInfo is { } up
        && HasAward(LocalResources.SkinActivityTable.Find((int)up.luckyToyRestoreActivityId),
            up.ReceivedluckyToyRestoreActivityAwards, up.useLuckyToyRestoreCount);

    public static bool HasDownFramePieceRestoreAwards() => SkinActivity?.downFrameInfo is { } down
        && HasAward(LocalResources.SkinActivityTable.Find((int)down.pieceRestoreActivityId),
            down.ReceivedPieceRestoreActivityAwards, down.usePieceRestoreCount);

    /// <summary>
    /// Looks for a step that is reached but not yet taken; received holds positions in the row, not
    /// award ids. With conditions 2, 4, 6, reached 4 and received 0, position 0 is taken and
    /// position 1 gives true.
    /// </summary>
    static bool HasAward(SkinActivityInfo? row, uint[]? received, long reached)
    {
        // A null row makes the comparison false, so the loop doesn't run; otherwise the shorter of
        // the two arrays sets the end.
        for (int i = 0; i < row?.Awards.Length && i < row.Conditions.Length; i++)
            if (row.Conditions[i] <= reached && !ArrayUtility.Contains(received, (uint)i)) return true;
        return false;
    }

    /// <summary>
    /// One field carries both answers: -1 means an award waits, 0 that the draw can be bought, and
    /// any other value makes both checks false.
    /// </summary>
    public static bool HasUpFrameDraw6YSkinActivityAwards() => SkinActivity?.upFrameInfo is { draw6_SkinID: -1 };
    public static bool HasDownFrameDraw6YSkinActivityAwards() => SkinActivity?.downFrameInfo is { draw6_SkinID: -1 };
    public static bool HasUpFrameDraw6YSkinActivityCanBuy() => SkinActivity?.upFrameInfo is { draw6_SkinID: 0 };
    public static bool HasDownFrameDraw6YSkinActivityCanBuy() => SkinActivity?.downFrameInfo is { draw6_SkinID: 0 };
    /// <summary>
    /// Every state but 2 counts as a gift, yet without upFrameInfo the pattern fails and the answer
    /// is false.
    /// </summary>
    public static bool HasUpFrameLuckyToyGift() => SkinActivity?.upFrameInfo is { luckyToyGiftState: not 2 };
    public static bool HasDownFrameLuckyToyGift() => SkinActivity?.downFrameInfo is { luckyToyGiftState: not 2 };
    /// <summary>
    /// A single entry of 2 among the states is enough.
    /// </summary>
    public static bool HasUpFrameTheServerLuckyToyRestoreAward() => ArrayUtility.Contains(SkinActivity?.upFrameInfo?.TheServerLuckyToyRestoreAwardStates, 2u);
}
