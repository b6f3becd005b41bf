using GameMessages;

namespace Backend;

/// <summary>Tells each person what the mode is about, once, when its arena is in sight and the tip about steering has gone.</summary>
sealed class Opening : MatchPart
{
    const float c_Delay = 4.5f;

    readonly Dictionary<uint, float> m_DueAt = [];

    public override void Welcome(Viewer viewer) => m_DueAt.TryAdd(viewer.RoleID, Match.Time + c_Delay);

    public override void Sync(Viewer viewer)
    {
        int aim = Match.Mode.Mode.Aim;
        if (aim == 0 || !m_DueAt.TryGetValue(viewer.RoleID, out float due) || Match.Time < due) return;
        m_DueAt[viewer.RoleID] = float.PositiveInfinity;
        viewer.Send(new RpcSysInfoWords { name = "", wordID = aim, paramList = [] });
    }
}
