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
        PlatformLoginInfo = null;
        s_HistoryAccounts = null;
        m_GuideValues = null;
        s_LoginStep = null;
        LoginPlatformID = default;
        LoginTime = 0;
        IsLogined = TestingPhase = false;
        TestingPhaseTouristID = null;
        MyUnionJob = 0;
    }
}
