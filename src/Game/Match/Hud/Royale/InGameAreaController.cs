/*
 * Shows the areas that the server adds, changes and removes by ID, each with a mesh of its own. A
 * removed mesh is hidden and queued by type in m_ReservedAreas, and the next area of that type
 * takes it before a template is copied. Each late frame the own head is tested against the areas
 * of each type that has a tip entry, and m_EnterFlags makes one tip out of each entry.
 */
using GameMessages;

namespace Game;

/// <summary>Draws the round areas that the server puts into the arena, and gives a tip when the own head enters one.</summary>
public class InGameAreaController : GameNetBehaviour
{
    const byte c_Add = 0, c_Sync = 1, c_Destroy = 2;

    readonly record struct Area(byte type, InGameAreaMesh areaMesh);

    /// <summary>Both by the area's type. An empty tip is not shown.</summary>
    public InGameAreaMesh[] m_AreaTemplates = [];
    public string[] m_EnterTips = [];

    readonly Dictionary<int, Area> m_Areas = [];
    readonly List<Queue<InGameAreaMesh>> m_ReservedAreas = [];
    bool[] m_EnterFlags = [];

    public override void OnRpcAreaOperate(RpcAreaOperate msg)
    {
        // A missing list or a null entry is passed over, and so is an unknown operation. The rest
        // take effect in the order of the list.
        foreach (AreaOpr? operation in msg.oprs ?? [])
            if (operation?.oprType == c_Add) AddArea(operation);
            else if (operation?.oprType == c_Sync) SyncArea(operation);
            else if (operation?.oprType == c_Destroy) DestroyArea(operation.ID);
    }

    /// <summary>A broken link is back, and the server tells anew of those that are still there.</summary>
    public override void OnSceneInitialize(RpcSceneInitialize msg)
    {
        // Removing entries while the keys are enumerated is allowed by Dictionary in current .NET;
        // adding one in DestroyArea would throw.
        foreach (int id in m_Areas.Keys) DestroyArea(id);
    }

    protected override void OnStart() => m_EnterFlags = new bool[m_EnterTips.Length];

    protected override void OnLateFrame()
    {
        if (PlayerController.Inst?.SlitherBody.m_Head is not { } head) return;
        for (int type = 0; type < m_EnterFlags.Length; type++)
        {
            bool inside = IsInside(type, head.Position.AsVector2());
            // Only the change from outside to inside gives the tip. Overlapping areas of one type
            // count as one, so passing between them gives no second tip.
            if (inside && !m_EnterFlags[type] && m_EnterTips[type] != "" && !InGameScene.IsWatching) UILobby.Current?.ShowTips(m_EnterTips[type]);
            m_EnterFlags[type] = inside;
        }
    }

    bool IsInside(int type, Vector2 head)
    {
        foreach (Area area in m_Areas.Values)
            if (area.type == type && Vector2.Distance(head, area.areaMesh.BorderCenter) < area.areaMesh.BorderRadius) return true;
        return false;
    }

    void AddArea(AreaOpr operation)
    {
        // An ID that is already known keeps its mesh and only takes the new centre and radius.
        // Without a mesh nothing is stored, and SyncArea then does nothing.
        if (!m_Areas.ContainsKey(operation.ID) && GetNewArea(operation.type) is { } mesh) m_Areas[operation.ID] = new Area(operation.type, mesh);
        SyncArea(operation);
    }

    void SyncArea(AreaOpr operation)
    {
        if (m_Areas.TryGetValue(operation.ID, out Area area)) area.areaMesh.ShowDisc(operation.center, operation.radius);
    }

    void DestroyArea(int id)
    {
        if (!m_Areas.Remove(id, out Area area)) return;
        area.areaMesh.Owner.SetActive(false);
        Reserve(area.type).Enqueue(area.areaMesh);
    }

    InGameAreaMesh? GetNewArea(byte type)
    {
        if (InGameSceneMP.Inst is not { } scene) return null;
        if (Reserve(type).TryDequeue(out InGameAreaMesh? waiting)) return waiting;
        InGameAreaMesh? mesh = m_AreaTemplates.ElementAtOrDefault(type)?.Copy(scene.Owner);
        // With the centre equal to the radius the mesh's shift is zero, so ShowDisc can later take
        // arena positions as they are.
        mesh?.InitMesh(scene.Radius, scene.Radius, new Vector2(scene.Radius));
        return mesh;
    }

    /// <summary>
    /// The list grows until the type is a valid index: type 2 on an empty list adds three queues.
    /// </summary>
    Queue<InGameAreaMesh> Reserve(byte type)
    {
        while (m_ReservedAreas.Count <= type) m_ReservedAreas.Add([]);
        return m_ReservedAreas[type];
    }
}
