/*
 * Collects questions about memberships and sends them to the servers from OnFrame, one request at
 * a time. Acquire answers at once from the cache or leaves the callback in m_Pending. The first
 * request asks for the player alone, and later ones for all roles that wait by then. Answers go
 * through Take, which fills the cache before it calls back. m_IsAcquiring holds back the next
 * request until the current one has ended.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Finds out who is a paying member of the hall's platform. All who are asked for at one time share a request.</summary>
public class BlueDiamondManager : Component
{
    /// <summary>Null for who is no member.</summary>
    readonly Dictionary<uint, BlueVipInfo?> m_Cache = [];
    readonly Dictionary<uint, ObjectCallback<BlueVipInfo?>?> m_Pending = [];
    bool m_IsAcquiring, m_SelfAcquired;

    public static BlueDiamondManager? Inst => Singleton.OrCreate(ref field);

    public BlueVipInfo? PlayerBlueVipInfo { get; private set; }

    public BlueVipInfo? GetBlueVipInfo(uint roleID) => m_Cache.GetValueOrDefault(roleID);

    /// <summary>Once the servers have to be asked, only a membership is answered.</summary>
    public void Acquire(uint roleID, ObjectCallback<BlueVipInfo?>? onComplete)
    {
        // Callbacks for the same role are added together, so one answer serves them all. A cached
        // null is an answer too: the role was asked for and no membership came.
        if (!VArizaToDll.HasTicket || IsNpc(roleID)) onComplete?.Invoke(null);
        else if (m_Cache.TryGetValue(roleID, out BlueVipInfo? known)) onComplete?.Invoke(known);
        else m_Pending[roleID] = m_Pending.GetValueOrDefault(roleID) + onComplete;
    }

    protected override void OnFrame()
    {
        if (m_IsAcquiring || m_Pending.Count == 0 || !VArizaToDll.HasTicket || LoginInfo == null || GameHttpManager.Inst is not { } servers) return;
        m_IsAcquiring = true;
        if (m_SelfAcquired) AcquirePending(servers);
        else AcquireSelf(servers);
    }

    void AcquireSelf(GameHttpManager servers)
    {
        m_SelfAcquired = true;
        uint me = LocalDataCenter.MyRoleID;
        Debugger.Log("AcquireBlueVipBatch:Self");
        servers.SendNoWait(new HttpRequestBlueVip { openID = VArizaToDll.m_Openid, openKey = VArizaToDll.m_Openkey }, answer => Take(me, answer.info), () =>
        {
            m_IsAcquiring = false;
            m_Pending.Remove(me);
        });
    }

    void AcquirePending(GameHttpManager servers)
    {
        // A copy, because Take removes entries from m_Pending while the answer is worked through.
        // Roles added meanwhile wait for the next request.
        uint[] asked = [.. m_Pending.Keys];
        Debugger.Log($"AcquireBlueVipBatch:{asked.Length}");
        servers.SendNoWait(new HttpRequestBlueVipBatch { openID = VArizaToDll.m_Openid, openKey = VArizaToDll.m_Openkey, roleIDs = asked }, answer =>
        {
            // Ids and infos belong together by position; the pairing stops at the shorter list,
            // and a missing list counts as empty.
            foreach ((uint roleID, BlueVipInfo info) in (answer.roleIDs ?? []).Zip(answer.infos ?? [])) Take(roleID, info);
        }, () =>
        {
            m_IsAcquiring = false;
            foreach (uint roleID in asked)
            {
                m_Pending.Remove(roleID);
                // TryAdd leaves a membership that Take has stored. If 5 and 7 were asked for and
                // only 7 is a member, 7 keeps its info and 5 gets null, so neither is asked for
                // again.
                m_Cache.TryAdd(roleID, null);
            }
        });
    }

    void Take(uint roleID, BlueVipInfo? info)
    {
        if (roleID == LocalDataCenter.MyRoleID)
        {
            PlayerBlueVipInfo = info;
            PlayerInfo?.publicInfo.vipInfo = info!;
        }
        // A membership of another platform than the one logged in with is not cached and answers
        // nobody.
        if (info == null || info.pfID != (int)LoginPlatformID) return;
        m_Cache[roleID] = info;
        if (m_Pending.Remove(roleID, out ObjectCallback<BlueVipInfo?>? waiting)) waiting?.Invoke(info);
    }
}
