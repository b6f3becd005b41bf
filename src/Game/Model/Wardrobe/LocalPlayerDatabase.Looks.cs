/*
 * Answers questions about owned looks by searching the arrays of the server's answers, mainly
 * PlayerInfo, for an id. Each kind of look in those arrays has an OwnedIndex: Has asks whether
 * there is an entry, Any whether an entry also meets a condition, and First fetches the entry
 * itself. An entry can stay in its array after its time has run out, so being owned and being
 * usable are separate questions. Nothing here sends a request or changes an answer; the data must
 * have been fetched before.
 */
using GameMessages;
using OwnedBody = GameMessages.BodyInfo;
using OwnedSkin = GameMessages.SkinInfo;

namespace Game;

// Which looks the player owns, for how long, and whether they can be used. Without an answer nothing is owned.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnExpiredSkinInfoChanged;

    /// <summary>
    /// An index knows how to read the id from an entry, and the array is handed over with each
    /// question. That is why the same index can also serve another player's arrays.
    /// </summary>
    static readonly OwnedIndex<OwnedSkin> s_Skins = new(static x => x.skinID);
    /// <summary>
    /// Keyed by the skin that the pieces belong to.
    /// </summary>
    static readonly OwnedIndex<SkinPieceInfo> s_SkinPieces = new(static x => x.skinID);
    static readonly OwnedIndex<PendantInfo> s_Pendants = new(static x => x.pendantID);
    static readonly OwnedIndex<OrnamentInfo> s_Ornaments = new(static x => x.ornamentID);
    static readonly OwnedIndex<WingsMsgInfo> s_Wings = new(static x => x.wingsID);
    static readonly OwnedIndex<TailPipeMsgInfo> s_TailPipes = new(static x => x.tailPipeID);
    static readonly OwnedIndex<OwnedBody> s_Bodies = new(static x => x.bodyID);
    static readonly OwnedIndex<BubbleBoxMsgInfo> s_Bubbles = new(static x => x.id);
    static readonly OwnedIndex<HeadBoxInfo> s_HeadBoxes = new(static x => x.id);
    static readonly OwnedIndex<EmotionsInfo> s_Emotions = new(static x => x.id);
    static readonly OwnedIndex<GhostSkin> s_GhostSkins = new(static x => x.id);

    /// <summary>
    /// Filled by RefreshGhostSkinInfo; until then IsOwnedGhostSkin finds nothing.
    /// </summary>
    public static HttpResponseGhostSkinInfo? mGhostSkinInfo;

    // Skins

    public static bool IsSkinOwned(int skinID) => s_Skins.Has(PlayerInfo?.skinsOwned, skinID);
    /// <summary>
    /// A stamp of -1 stands for a skin without an end.
    /// </summary>
    public static bool IsAbsoluteSkinOwned(int skinID) => s_Skins.Any(PlayerInfo?.skinsOwned, skinID, static x => x.expiredTimeStamp == -1);
    /// <summary>
    /// Judges the one entry that First returns and takes any negative stamp as lasting. A skin
    /// without an entry gives null, which doesn't match.
    /// </summary>
    public static bool HasForeverOfSkin(int skinID) => FindSkinsOwnedItemInfo(skinID) is { expiredTimeStamp: < 0 };
    /// <summary>
    /// Tells that the skin has an end, not that it still runs: the stamp isn't compared with the
    /// present time. A stamp of 0 counts neither here nor as forever.
    /// </summary>
    public static bool IsTimeLimitSkin(int skinID) => s_Skins.Any(PlayerInfo?.skinsOwned, skinID, static x => x.expiredTimeStamp > 0);
    /// <summary>
    /// An entry may be left with 0 pieces, so its presence alone isn't enough.
    /// </summary>
    public static bool IsSkinHaveAnyPiece(int skinID) => s_SkinPieces.Any(PlayerInfo?.skinsOwnedPiece, skinID, static x => x.pieceNum > 0);

    public static OwnedSkin? FindServerSkinInfoFromPlayerInfo(int skinID) => FindSkinsOwnedItemInfo(skinID);
    /// <summary>
    /// Null means the local player, here and in the otherPlayer parameters below. Pass another
    /// player's info once it has arrived, or the answer is about the local player.
    /// </summary>
    public static OwnedSkin? FindSkinsOwnedItemInfo(int skinID, HttpResponsePlayerInfo? playerInfo = null) =>
        s_Skins.First((playerInfo ?? PlayerInfo)?.skinsOwned, skinID);
    public static SkinPieceInfo? FindSkinPieceInfo(int skinID) => s_SkinPieces.First(PlayerInfo?.skinsOwnedPiece, skinID);
    public static int PiecesOf(int skinID) => FindSkinPieceInfo(skinID)?.pieceNum ?? 0;

    // Pendants

    public static bool IsPendantOwned(int pendanID) => s_Pendants.Has(PlayerInfo?.pendants, pendanID);
    public static bool IsPendantOwnedAndCanUse(int pendanID) => IsPendantCanUse(pendanID);
    /// <summary>
    /// Time left of 0 means run out; anything else is usable, negative values included. With 3600
    /// or -1 the pendant can be used, with 0 it is owned but can't.
    /// </summary>
    public static bool IsPendantCanUse(int pendanID) => s_Pendants.Any(PlayerInfo?.pendants, pendanID, static x => x.expiredTimeLeft != 0);
    public static bool IsAbsolutePendantOwned(int pendanID) => s_Pendants.Any(PlayerInfo?.pendants, pendanID, static x => x.expiredTimeStamp == -1);

    /// <summary>The pendant has run out and can't be renewed.</summary>
    public static bool IsOverduePendant(int pendanID) =>
        LocalResources.HangWidgetTable.Find(pendanID) is { CanRenew: not 1 } && HasRunOut(pendanID);

    /// <summary>
    /// Not the opposite of IsPendantCanUse: for a pendant without an entry both are false, so one
    /// never owned isn't overdue.
    /// </summary>
    static bool HasRunOut(int pendantID) => s_Pendants.Any(PlayerInfo?.pendants, pendantID, static x => x.expiredTimeLeft == 0);

    public static PendantInfo? FindPendantOwned(int pendantID) => s_Pendants.First(PlayerInfo?.pendants, pendantID);

    /// <summary>
    /// With true any entry will do; with false at least one has to pass IsCanRenewPendant.
    /// </summary>
    public static bool OwnedPendant(bool containsCantRenew) =>
        ArrayUtility.FindIndex(PlayerInfo?.pendants, x => containsCantRenew || IsCanRenewPendant(x.pendantID, false)) >= 0;

    // What skins wear

    public static bool IsOrnamentOwned(int ornamentID, HttpResponsePlayerInfo? otherPlayer = null) =>
        s_Ornaments.Has((otherPlayer ?? PlayerInfo)?.ornaments, ornamentID);
    public static bool IsWingsOwned(int wingsID, HttpResponsePlayerInfo? otherPlayer = null) => s_Wings.Has((otherPlayer ?? PlayerInfo)?.wings, wingsID);
    public static bool IsTailPipeOwned(int tailPipeID, HttpResponsePlayerInfo? otherPlayer = null) =>
        s_TailPipes.Has((otherPlayer ?? PlayerInfo)?.tailPipes, tailPipeID);

    /// <summary>
    /// By default an entry is enough, even one that has run out; the flag demands a body without an
    /// end. Time left of 0 gives true, but false with the flag; 3600 gives the same, though
    /// IsBodyCanUse tells the two apart; -1 gives true both ways.
    /// </summary>
    public static bool IsBodyOwned(int bodyID, HttpResponsePlayerInfo? otherPlayer = null, bool withOutTimelimied = false) =>
        s_Bodies.First((otherPlayer ?? PlayerInfo)?.bodysOwned, bodyID) is { } body && (!withOutTimelimied || body.expiredTimeLeft == -1);
    public static bool IsBodyCanUse(int bodyID) => s_Bodies.Any(PlayerInfo?.bodysOwned, bodyID, static x => x.expiredTimeLeft != 0);

    public static OrnamentInfo? FindOrnamentOwned(int ornamentID) => s_Ornaments.First(PlayerInfo?.ornaments, ornamentID);

    /// <summary>Whether ornaments are shown to the player at all.</summary>
    public static bool IsOrnamentsOpen() => PlayerInfo?.ornaments is { Length: > 0 } || PlayerInfo?.bestGrade >= Settings?.openOrnamentGrade;

    // Bubbles, frames and emotions

    static BubbleBoxMsgInfo[]? OwnedBubbles(HttpResponsePlayerInfo? player)
    {
        // Logged to show that the question came without data; the null is still passed on, and the
        // answer is then no.
        if (player?.bubbleBoxesOwned == null) Debugger.LogError("LocalPlayerDatabase.PlayerInfo.bubbleBoxesOwned is null");
        return player?.bubbleBoxesOwned;
    }

    static HeadBoxInfo[]? OwnedHeadBoxes()
    {
        if (PlayerInfo?.headBoxesOwned == null) Debugger.LogError("LocalPlayerDatabase.PlayerInfo.headBoxesOwned is null");
        return PlayerInfo?.headBoxesOwned;
    }

    /// <summary>
    /// Bubbles carry a flag for having run out, so no time is looked at here.
    /// </summary>
    public static bool IsOwnedBubbleBox(int ID) => s_Bubbles.Any(OwnedBubbles(PlayerInfo), ID, static x => !x.isExpired);
    public static bool IsAbsoluteOwnedBubbleBox(int ID) => s_Bubbles.Any(OwnedBubbles(PlayerInfo), ID, static x => x.expiredTimeStamp == -1);
    /// <summary>
    /// With includeTimeOut a frame that has run out counts as owned too.
    /// </summary>
    public static bool IsOwnedHeadBox(int ID, bool includeTimeOut) =>
        includeTimeOut ? s_HeadBoxes.Has(OwnedHeadBoxes(), ID) : s_HeadBoxes.Any(OwnedHeadBoxes(), ID, static x => x.expiredTimeLeft != 0);
    public static bool IsAbsoluteOwnedHeadBox(int ID) => s_HeadBoxes.Any(OwnedHeadBoxes(), ID, static x => x.expiredTimeLeft == -1);
    public static bool IsOwnedEmotion(int id) => s_Emotions.Any(PlayerInfo?.emotionOwned, id, static x => x.expiredTimeLeft != 0);

    /// <summary>An emotion that still runs counts too.</summary>
    public static bool IsAbsoluteOwnedEmotion(int id) => IsOwnedEmotion(id);

    // Ghost skins and the skins of battle-royale skills

    public static bool IsOwnedGhostSkin(int dropItemID)
    {
        // The caller has the id of an item, but ghost skins are listed by their own id, so the
        // item's TypeId is what is looked up.
        if (LocalResources.DropItemTable.Find(dropItemID) is { } item) return s_GhostSkins.Has(mGhostSkinInfo?.ownGhostSkinID, item.TypeId);
        Debugger.LogError($"Can`t find DropItem id = {dropItemID}");
        return false;
    }

    /// <summary>
    /// Searches the skills one after another through the overload below, for callers that don't
    /// know which skill the skin belongs to.
    /// </summary>
    public static bool IsOwnedSkillSkin(int skinId) => ArrayUtility.FindIndex(BRSkillInfos?.brSkills, skill => IsOwnedSkillSkin(skinId, skill)) >= 0;
    public static bool IsOwnedSkillSkin(int skinId, BRSkillItem? bRSkillItem) =>
        ArrayUtility.FindIndex(bRSkillItem?.owned, skin => skin.id == skinId) >= 0;

    /// <summary>Never null: a skin that isn't owned is an empty one.</summary>
    public static BRSkillSkin GetSkillSkin(int skinId, BRSkillItem? bRSkillItem) =>
        ArrayUtility.Find(bRSkillItem?.owned, skin => skin.id == skinId) ?? new BRSkillSkin();
}
