using GameMessages;

namespace Game;

/// <summary>
/// Keeps the bodies that a match server has told of. Each record refills the caller's list with those that it changed. The way of a
/// snake whose whole body has not come yet is of no use, and is left out.
/// </summary>
public class SlitherBodyDataManager
{
    readonly Dictionary<uint, SlitherBodyData> allSlithers = [];

    /// <summary>Short records name a snake by one byte, which its whole body brought.</summary>
    readonly Dictionary<byte, uint> allSlitherIds = [];

    public void OnSlitherBodyBaseSync(RpcSlitherBodyBaseSync msg, List<SlitherBodyData> slitherBodyDatas)
    {
        slitherBodyDatas.Clear();
        foreach (SlitherBodyBaseInfoCompressed told in msg.slithers)
        {
            SlitherBodyData body = FindOrAdd(told.id);
            body.Sync(told);
            slitherBodyDatas.Add(body);
        }
    }

    public void OnSlitherBodyBaseSync(RpcSlitherBodyBaseSync_2 msg, List<SlitherBodyData> slitherBodyDatas)
    {
        slitherBodyDatas.Clear();
        foreach (SlitherBodyBaseInfoCompressed_2 told in msg.slithers)
        {
            SetGlobalId(told.lid, told.id);
            SlitherBodyData body = FindOrAdd(told.id);
            body.Sync(told);
            slitherBodyDatas.Add(body);
        }
    }

    public void OnSlitherBodyFactorsSync(RpcSlitherBodyFactorsSync msg, List<SlitherBodyData> slitherBodyDatas)
    {
        slitherBodyDatas.Clear();
        foreach (SlitherBodyFactorsInfo told in msg.slithers)
        {
            if (FindSlitherBodyData(told.id) is not { } body) continue;
            body.Sync(told);
            slitherBodyDatas.Add(body);
        }
    }

    public void OnSlitherBodyFactorsSync(RpcSlitherBodyFactorsSync_2 msg, List<SlitherBodyData> slitherBodyDatas)
    {
        slitherBodyDatas.Clear();
        foreach (SlitherBodyFactorsInfo_2 told in msg.slithers)
        {
            if (FindSlitherBodyData(GetGlobalId(told.lid)) is not { } body) continue;
            body.Sync(told);
            slitherBodyDatas.Add(body);
        }
    }

    /// <summary>0 for one that no body has brought.</summary>
    public uint GetGlobalId(byte lid) => allSlitherIds.GetValueOrDefault(lid);
    public void SetGlobalId(byte lid, uint gid) => allSlitherIds[lid] = gid;

    public SlitherBodyData? FindSlitherBodyData(uint id) => allSlithers.GetValueOrDefault(id);

    /// <summary>The snake is out of view: when it comes back, its way must not be replayed on the body that it left with.</summary>
    public void Forget(uint id) => allSlithers.Remove(id);

    public void DestroyAllSlithers()
    {
        allSlithers.Clear();
        allSlitherIds.Clear();
    }

    SlitherBodyData FindOrAdd(uint id) => FindSlitherBodyData(id) ?? (allSlithers[id] = new SlitherBodyData());
}
