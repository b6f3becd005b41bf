/*
 * Keeps the shared PlayerInfo up to date from several kinds of answers. RefreshPlayerInfo replaces
 * the whole object, RefreshAssetsInfo copies the fields that its answer has in common with it, and
 * the answers about membership and sharing set single fields. Old values are noted before an
 * update and compared afterwards, so that narrower events such as OnUnionChanged are raised only
 * for a real change. Some methods change the local data ahead of the server; the next full answer
 * replaces what they did. The membership checks compare expiry stamps with UtcTimeStamp.Now.
 */
using System.Reflection;
using GameMessages;

namespace Game;

// The player's own information, assets and membership.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnPlayerInfoChanged;
    public static VoidCallback? OnPlayerDiamondChanged;
    public static VoidCallback? OnCharmValueChanged;
    public static VoidCallback? OnUnionChanged;
    public static VoidCallback? OnMyVipInfoChanged;
    public static VoidCallback? OnShareInfoChanged;

    public static GameAsyncCallback? RefreshPlayerInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null, bool leavesMatch = false) =>
        Ask(new HttpRequestPlayerInfo { leavesMatch = leavesMatch }, OnHttpPlayerInfo, onSuccess, onFailure);

    static void OnHttpPlayerInfo(HttpResponsePlayerInfo msg)
    {
        // Needed for the comparisons further down, since PlayerInfo is about to be replaced. It is
        // null when there was no player, and then no awards are forgotten and neither the union
        // nor the charm event is raised.
        HttpResponsePlayerInfo? before = PlayerInfo;
        // An answer with missing parts leaves a player that every screen can read.
        msg.publicInfo ??= before?.publicInfo ?? new();
        msg.currentSkin ??= new();
        if (before != null) ForgetGradeAwards(before.publicInfo.grade, msg.publicInfo.grade);
        (PlayerInfo, PTokenExpOwed) = (msg, 0);
        // PlayerInfo is msg by now, so this stores the same publicInfo again; what it adds is the
        // -1 for the player's own friendship value.
        TakePublicInfo(msg.publicInfo);
        // A current skin that isn't owned, which can be the empty one filled in above, gives way
        // to the first owned skin, here and through ChangeSkin. A player without skins keeps it as
        // it is.
        if (msg.skinsOwned is [{ } first, ..] && !IsSkinOwned(msg.currentSkin.skinID))
        {
            msg.currentSkin = first;
            ChangeSkin(first.skinID);
        }
        // Called ahead of the event, so its own update has run by the time the listeners are told.
        DressLevelManager.Inst.OnPlayerInfoChanged();
        OnPlayerInfoChanged.Raise();
        if (before != null && before.curUnionID != msg.curUnionID) OnUnionChanged.Raise();
        if (before != null && before.charmValue != msg.charmValue) OnCharmValueChanged.Raise();
        Debugger.Log($"OnHttpPlayerInfo:accountName={msg.publicInfo.name}");
    }

    /// <summary>What others see of the player. Nobody is their own friend: the heart for it would stand on the own head.</summary>
    public static void TakePublicInfo(PlayerPublicInfo? info)
    {
        if (info == null) return;
        // The length is checked because the array may be null or too short to have this entry;
        // then nothing is written. The -1 goes into the object passed in, not into a copy.
        if (info.reservedParams is { Length: > (int)PublicParamType.FriendshipValue } parameters)
            parameters[(int)PublicParamType.FriendshipValue] = -1;
        PlayerInfo?.publicInfo = info;
    }

    /// <summary>What was known of the awards for grades no longer holds at another grade.</summary>
    static void ForgetGradeAwards(int before, int now)
    {
        if (before == now) return;
        // The two differ: GloryRoadInfo is dropped when the grades have different grade infos,
        // whether up or down, while GradeActivityInfo is dropped only on a rise. A fall within the
        // same grade info keeps both.
        if (LocalResources.GetGradeInfo(before) != LocalResources.GetGradeInfo(now)) GloryRoadInfo = null;
        if (before < now) GradeActivityInfo = null;
    }

    /// <summary>Asks for what can be owned, after every purchase or exchange.</summary>
    public static GameAsyncCallback? RefreshAssetsInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestAssetsInfo(), static answer => { if (PlayerInfo is { } player) TakeAssets(player, answer); }, onSuccess, onFailure);

    /// <summary>What an answer about assets shares with the player by name. What it leaves out stays as it was.</summary>
    static readonly (FieldInfo Told, FieldInfo Known)[] s_Assets = [.. MemberMap.Of(typeof(HttpResponseAssetsInfo)).Fields
        .Where(static told => told.DeclaringType == typeof(HttpResponseAssetsInfo))
        .Select(static told => (told, Known: MemberMap.Of(typeof(HttpResponsePlayerInfo)).Field(told.Name)!)).Where(static pair => pair.Known != null)];

    static void TakeAssets(HttpResponsePlayerInfo player, HttpResponseAssetsInfo answer)
    {
        // Both values are taken before the loop overwrites the player; afterwards no difference
        // could be found.
        int[] looks = CountLooks(player);
        int charm = player.charmValue;
        if (player.diamonds != answer.diamonds) OnPlayerDiamondChanged.Raise();

        // Only null is skipped, so a plain number is copied even when it is 0. Fields are paired
        // by name alone, and SetValue throws when the types don't fit, so fields of the same name
        // in the two classes need matching types.
        foreach ((FieldInfo told, FieldInfo known) in s_Assets)
            if (told.GetValue(answer) is { } value) known.SetValue(player, value);
        PTokenExpOwed = 0;
        // These three are kept among the parameters of publicInfo, where the loop doesn't reach,
        // as it sets only fields of the player itself.
        LocalDataCenter.SetParam(player.publicInfo, PublicParamType.DressLevel, answer.charmLevel);
        LocalDataCenter.SetParam(player.publicInfo, PublicParamType.DressRank, answer.charmRank);
        LocalDataCenter.SetParam(player.publicInfo, PublicParamType.UseTitle, answer.useTitleId);
        // Nothing happens without mGhostSkinInfo, and a null in the answer keeps the skins known
        // so far.
        mGhostSkinInfo?.ownGhostSkinID = answer.ghostSkinOwned ?? mGhostSkinInfo.ownGhostSkinID;

        OnPlayerInfoChanged.Raise();
        Debugger.Log("RefreshAssetsInfo");
        // Compares the lists number by number: a fourth pendant turns 3 into 4 and has the
        // wardrobe look for new things, while a change of diamonds alone doesn't.
        if (!CountLooks(player).AsSpan().SequenceEqual(looks)) RefreshWardrobeNewObtain();
        if (player.charmValue == charm) return;
        Debugger.Log("charmValueChanged");
        OnCharmValueChanged.Raise();
    }

    /// <summary>Changes whenever the player gets or loses something to wear.</summary>
    static int[] CountLooks(HttpResponsePlayerInfo player) =>
    [
        player.skinsOwned?.Length ?? 0, player.ornaments?.Length ?? 0, player.pendants?.Length ?? 0, player.wings?.Length ?? 0,
        player.tailPipes?.Length ?? 0, player.clothOwned?.Length ?? 0, player.titles?.Length ?? 0,
        .. (player.clothMaterialOwned ?? []).Select(static item => item.itemCount), .. (player.bodysOwned ?? []).Select(static body => body.expiredTimeLeft),
    ];

    public static GameAsyncCallback? GetMyVipInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestGetMyVipInfo(), static answer =>
        {
            MyVipInfo = answer;
            // The later of the two cards counts, so IsMyVip holds while either runs: with 5000 for
            // the month and 8000 for the week it becomes 8000.
            PlayerInfo?.publicInfo.vipExpireTime = (int)Math.Max(answer.monthCardExpireTime, answer.weekCardExpireTime);
            OnMyVipInfoChanged.Raise();
        }, onSuccess, onFailure);

    public static bool IsMyVip => IsVip(PlayerInfo?.publicInfo);
    /// <summary>
    /// A null info gives false, since a comparison with null is false. At the very second of expiry
    /// the membership is already over.
    /// </summary>
    public static bool IsVip(PlayerPublicInfo? info) => UtcTimeStamp.Now < info?.vipExpireTime;
    public static bool IsVip(HeadInfo? info) => UtcTimeStamp.Now < info?.vipExpireTime;
    public static bool IsMyWeekCardVip() => UtcTimeStamp.Now < MyVipInfo?.weekCardExpireTime;
    public static bool IsMyMonthCardVip() => UtcTimeStamp.Now < MyVipInfo?.monthCardExpireTime;

    /// <summary>Takes skins that have run out from the player. The answer is those that do within a day, but for trials.</summary>
    public static List<int> ValidateLocalOwnedSkin()
    {
        if (PlayerInfo?.skinsOwned is not { } owned) return [];
        // Picks skins with 0 seconds up to just under a day left. Negative values are neither
        // listed here nor removed below, where only an exact 0 is. A skin at 0 is therefore listed
        // and removed in the same call.
        List<int> ending = [.. owned.Where(static skin => skin.expiredTimeLeft is >= 0 and < UtcTimeStamp.DAYSECOND && !IsTimeLimitActivitySkin(skin.skinID))
            .Select(static skin => skin.skinID)];
        GameMessages.SkinInfo[] left = Array.FindAll(owned, static skin => skin.expiredTimeLeft != 0);
        // Nothing has run out, so the array stays and no event is raised.
        if (left.Length == owned.Length) return ending;
        PlayerInfo.skinsOwned = left;
        OnPlayerInfoChanged.Raise();
        return ending;
    }

    /// <summary>
    /// Changes only the local list and sends nothing. The next answer to RefreshPlayerInfo replaces
    /// PlayerInfo and with it this entry.
    /// </summary>
    public static void AddLocalOwnedSkin(int skinID, int expiredTimeStamp)
    {
        if (PlayerInfo == null) return;
        ArrayUtility.Add(ref PlayerInfo.skinsOwned!, new GameMessages.SkinInfo { skinID = skinID, expiredTimeStamp = expiredTimeStamp });
        OnPlayerInfoChanged.Raise();
    }

    /// <summary>Changes what is shown before the server tells it.</summary>
    public static void ChangeLocalCurrency(int amountCoin, int amountDiamond)
    {
        if (PlayerInfo == null) return;
        // Amounts are added, so a price is passed as a negative number: 100 diamonds and -30 show
        // 70.
        PlayerInfo.gold += amountCoin;
        PlayerInfo.diamonds += amountDiamond;
        OnPlayerInfoChanged.Raise();
    }

    public static GameAsyncCallback? RefreshShareInfo(VoidCallback? onSuccess = null) => Ask(new HttpRequestShareInfo(), static answer =>
    {
        Debugger.Log("OnHttpShareInfo");
        ShareInfo = answer;
        PlayerInfo?.diamonds = answer.newDiamonds;
        OnShareInfoChanged.Raise();
    }, onSuccess);

    /// <summary>
    /// Stays false until both the level and the unlock level are known, because a comparison with
    /// null on either side is false.
    /// </summary>
    public static bool EnableSharing => PlayerInfo?.publicInfo?.levelInfo?.level >= Settings?.shareUnlockLevel;

    public static GameAsyncCallback? RequestRoomInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) => null;
}
