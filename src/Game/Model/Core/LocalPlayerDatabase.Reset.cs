using System.Reflection;
using GameMessages;

namespace Game;

public static partial class LocalPlayerDatabase
{
    /// <summary>An answer that stays when another player logs in, until a new one takes its place.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    sealed class OutlivesLoginAttribute : Attribute;

    static readonly FieldInfo[] s_Answers = [.. typeof(LocalPlayerDatabase).GetFields(BindingFlags.Static | BindingFlags.Public)
        .Where(static field => !field.IsLiteral && !field.IsInitOnly && IsAnswer(field.FieldType))];

    static readonly FieldInfo[] s_OfOneLogin = [.. s_Answers.Where(static field => !field.IsDefined(typeof(OutlivesLoginAttribute)))];

    static bool IsAnswer(Type type) => (type.GetElementType() ?? type).Namespace == nameof(GameMessages) && !type.IsValueType;

    /// <summary>Forgets all that belongs to one login; the first thing that a new one does. Nobody is told: the answers to come do that.</summary>
    public static void Clear()
    {
        foreach (FieldInfo field in s_OfOneLogin) field.SetValue(null, null);
        m_OfficialRoomTime = new ActivityTime();
        MyVisitorList = null;
        UnionMemberRoleIDList.Clear();
        GamePlayInfos.Clear();
        GamePlayAwards.Clear();
        RedPacketTipsList.Clear();
        ShieldChatRoleID.Clear();
        PlantGridOperation.Clear();
        m_TeamNameCache.Clear();
        (MyUnionJob, OtherPlayerUnionID, MyGiftScore) = (UnionJob.Member, 0, 0);
        (HomelandVisitor, HomelandHarvested, RefuseInvitationTime, UseSkinId) = (0, 0, 0, 0);
        (RoyaleSeasonAward, RoyaleTaskAward, HideRefreshTip, m_SkinActivityLuckyToyGiftOpend) = (false, false, false, false);
        (MedalActivityResidueMedal, AddMedalCount, MedalActivityDevelop) = (-1, 0, false);
        LocalDataCenter.Clear();
        NewPlayerGuideManager.Clear();
    }

    /// <summary>Makes everything as it is when the program starts; tests begin with it.</summary>
    public static void Restart()
    {
        Clear();
        foreach (FieldInfo field in s_Answers) field.SetValue(null, null);
        m_OfficialRoomTime = new ActivityTime();
        foreach (FieldInfo field in typeof(LocalPlayerDatabase).GetFields(BindingFlags.Static | BindingFlags.Public))
            if (field.FieldType.IsSubclassOf(typeof(Delegate))) field.SetValue(null, null);
        OnLoginInfoChanged = StoreData.Reset;
        (s_HistoryAccounts, m_GuideValues, s_LoginStep) = (null, null, null);
        (LoginPlatformID, LoginTime, IsLogined, TestingPhase, TestingPhaseTouristID) = (default, 0, false, false, null);
        MyUnionJob = 0;
    }
}
