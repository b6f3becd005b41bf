using Game;

namespace HomelandSocial;

/// <summary>For each home, its last change that the player has seen on this device.</summary>
public class HomeLandSocialStateStores
{
    public const string PERSISTENT_FILE_NAME = "HomeLandSocialState.dat";

    /// <summary>The file's form of the times: player ids, and beside them their times.</summary>
    public List<uint>? keys, values;

    readonly Dictionary<uint, uint> m_ModifyDicts = [];

    public static HomeLandSocialStateStores Load()
    {
        HomeLandSocialStateStores store = FileStoreHelper.Load<HomeLandSocialStateStores>(PERSISTENT_FILE_NAME) ?? new();
        foreach ((uint uid, uint time) in (store.keys ?? []).Zip(store.values ?? [])) store.m_ModifyDicts[uid] = time;
        return store;
    }

    public void Save()
    {
        (keys, values) = ([.. m_ModifyDicts.Keys], [.. m_ModifyDicts.Values]);
        FileStoreHelper.Save(this, PERSISTENT_FILE_NAME);
    }

    /// <summary>A home that is met for the first time is not new.</summary>
    public bool IsNew(uint uid, uint serverTime)
    {
        if (m_ModifyDicts.TryGetValue(uid, out uint seen)) return seen < serverTime;
        UpdateModifyTime(serverTime, uid);
        return false;
    }

    public void UpdateModifyTime(uint time, uint uid)
    {
        if (time != 0) m_ModifyDicts[uid] = time;
    }
}
