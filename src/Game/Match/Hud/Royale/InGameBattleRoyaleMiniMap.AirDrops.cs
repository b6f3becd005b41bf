using GameMessages;
using static Game.InGameGuideArrowUI;

namespace Game;

// Where supplies are about to fall.
public partial class InGameBattleRoyaleMiniMap
{
    const float c_AreaFade = 3;

    /// <summary>On the map, and the template of what is seen in the arena where the crate lands.</summary>
    public SceneObject m_AirDropWarningEffect, m_AirDropEffect;

    InGameAreaMesh? m_AirDropAreaInScene;
    RpcAirDropArea? m_AirDropAreaInfo;
    Color m_AirDropColor;
    bool m_InAirDropArea;

    /// <summary>A broken link is back. The drop may have fallen meanwhile, and the server tells anew of one that is still to come.</summary>
    public override void OnSceneInitialize(RpcSceneInitialize msg) => HideAirDropAreaInScene();

    public override void OnRpcAirDropArea(RpcAirDropArea msg)
    {
        m_AirDropAreaInfo = msg;
        if (m_AirDropAreaInScene is not { } area) return;
        Tweens.Kill(area);
        area.Color = m_AirDropColor;
        area.ShowDisc(msg.center, msg.radius);
        Place(m_AirDropWarningEffect, msg.center);
        StartCountdown(msg.duration, airDrop: true);
    }

    public override void OnRpcAirDrop(RpcAirDrop msg) =>
        m_AirDropAreaInScene?.Owner.Get<AirDropAnimation>()?.StartDrop(msg.startPos, msg.endPos, msg.duration, () =>
        {
            PoolSpawner.Spawn(m_AirDropEffect).LocalPosition = new Vector3(msg.endPos, 0);
            HideAirDropAreaInScene();
        });

    public void HideAirDropAreaInScene()
    {
        m_AirDropWarningEffect.SetActive(false);
        if (m_AirDropAreaInScene is { } area) area.FadeTo(0, c_AreaFade).OnComplete(() => area.Owner.SetActive(false));
    }

    void CheckAirDropArea(Vector2 head)
    {
        RpcAirDropArea? area = m_AirDropAreaInScene is { Owner.ActiveSelf: true } ? m_AirDropAreaInfo : null;
        bool inside = area != null && Vector2.Distance(head, area.center) < area.radius;
        if (inside && !m_InAirDropArea && !InGameScene.IsWatching) UILobby.Current?.ShowTips(Localization.TipsEnterAirDropArea);
        m_InAirDropArea = inside;
        if (area == null || inside) FinishArrow(ArrowType.AirDrop);
        else PointArrow(ArrowType.AirDrop, area.center);
    }
}
