using System.Reflection;
using GameMessages;

namespace Game;

[PerLogin]
public static partial class LocalPlayerDatabase
{
    /// <summary>Forgets all that belongs to one login; the first thing that a new one does. Nobody is told: the answers to come do that.</summary>
    public static void Clear()
    {
        LoginState.Reset();
        MyUnionJob = UnionJob.Member;
        LocalDataCenter.Clear();
    }

    /// <summary>Makes everything as it is when the program starts; tests begin with it.</summary>
    public static void Restart()
    {
        Clear();
        foreach (FieldInfo field in typeof(LocalPlayerDatabase).GetFields(BindingFlags.Static | BindingFlags.Public))
            if (field.FieldType.IsSubclassOf(typeof(Delegate)) || field.FieldType.IsSubclassOf(typeof(HttpResponseBase))) field.SetValue(null, null);
        OnLoginInfoChanged = StoreData.Reset;
        (PlatformLoginInfo, s_HistoryAccounts, m_GuideValues, s_LoginStep) = (null, null, null, null);
        (LoginPlatformID, LoginTime, IsLogined, TestingPhase, TestingPhaseTouristID) = (default, 0, false, false, null);
        MyUnionJob = 0;
    }
}
