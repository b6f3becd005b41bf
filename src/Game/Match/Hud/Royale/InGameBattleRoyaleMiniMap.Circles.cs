/*
 * Follows the safe circle from step to step. OnRpcProtectedAreaSync starts a tween that, after the
 * delay, carries m_CurCenter and m_CurRadius to the target; UpdateMiniMap copies them to the map
 * and the arena when a radius has changed, and OnShrunk zooms the map in. MarkPoint and
 * GetMiniMapPositionForMesh both use m_enlarge and m_SwitchCenter, so marks and rings stay aligned
 * through a zoom.
 */
using GameMessages;

namespace Game;

// The safe circle and the next one, on the map and in the arena.
public partial class InGameBattleRoyaleMiniMap
{
    const int c_ShrinksSoon = 70001, c_HasShrunk = 70003, c_LastWarning = 15;
    const float c_ZoomStep = .9f, c_HardToSee = .5f;

    /// <summary>The storm, and the band that is lost with the next step.</summary>
    public InGameAreaMesh m_AreaRed, m_AreaBlue;

    /// <summary>Outlines as large as the map: the next circle, and the present one.</summary>
    public SceneObject m_ProtectedAreaPreview, m_RedCircle;

    /// <summary>Blinks on the next circle once that is small.</summary>
    public TweenAlpha m_ProtectedTips;

    InGameAreaMesh? m_ProtectedAreaInScene;
    /// <summary>
    /// The last radii are those drawn last. No real radius equals -1, so this value forces
    /// UpdateMiniMap to draw.
    /// </summary>
    float m_enlarge = 1, m_LocalFactor, m_CurRadius, m_TargetRadius, m_LastRadius = -1, m_LastTargetRadius = -1;
    Vector2 m_SwitchCenter, m_CurCenter, m_TargetCenter;
    bool m_IsCenterInit;
    Tween m_Shrinking;

    public Vector2 SafeCenter => m_CurCenter;
    public float SafeRadius => m_CurRadius;

    public override void OnRpcProtectedAreaSync(RpcProtectedAreaSync msg)
    {
        // This comes before the checks below, so even a message that they reject sets the map's
        // centre and keeps OnStart from putting the whole arena in place.
        if (!m_IsCenterInit)
        {
            (m_IsCenterInit, m_SwitchCenter) = (true, msg.centerFrom);
            MarkSkillBalls();
        }
        if (msg is { delay: 0, duration: > 0 } || InGameScene.Inst is not { IsGameOver: false }) return;
        // A step that is told again, after a broken link, has not ended.
        m_Shrinking.Kill(complete: msg.radiusTo != m_TargetRadius);
        (m_CurCenter, m_CurRadius) = (m_TargetCenter, m_TargetRadius) = (msg.centerFrom, msg.radiusFrom);
        // A step that keeps its radius needs no outline of the present circle.
        m_RedCircle.SetActive(msg.radiusFrom != msg.radiusTo);
        // The tween ends a second early if it can: 30 seconds become 29, while 0.5 stays 0.5.
        float seconds = msg.duration >= 1 ? msg.duration - 1 : msg.duration;
        // With no time to fill, the present and the target circle both rest at the values the step
        // starts from.
        if (msg.delay <= 0 && seconds <= 0) return;

        (m_TargetCenter, m_TargetRadius, m_LastRadius) = (msg.centerTo, msg.radiusTo, -1);
        m_Shrinking = this.Animate(new Vector3(m_CurCenter, m_CurRadius), new Vector3(m_TargetCenter, m_TargetRadius), seconds,
            circle => (m_CurCenter, m_CurRadius) = (circle.AsVector2(), circle.Z)).Ease(Ease.Linear).Delay(msg.delay).OnComplete(OnShrunk);
        // This sets m_DelayCount, which the next two lines read, so it must come first. The delay
        // loses its fraction: 15.7 counts as 15 and still plays the warning.
        StartCountdown(msg.delay, airDrop: false);
        if (m_DelayCount == c_LastWarning) SoundManager.PlayOnce(m_ShrinkAreaWarningAudio);
        if (m_DelayCount > 0) InGameSysInfo.Inst?.DoLocalSysInfoWords(c_ShrinksSoon, paramList: [NumberText.Of(m_DelayCount)]);
        Offer(GuideType.BattleRoyale_ProtectedArea);
    }

    /// <summary>A point of the arena from the map's lower left corner.</summary>
    public Vector2 GetMiniMapPositionForMesh(Vector2 worldPos, SceneObject map) =>
        InGameMiniMap.GetMiniMapPosition(worldPos, map, m_enlarge, m_SwitchCenter) + Vector2.UnitY * map.Size.Y;

    void OnShrunk()
    {
        InGameSysInfo.Inst?.DoLocalSysInfoWords(c_HasShrunk);
        if (m_ProtectedAreaPreview.Scale.X <= c_HardToSee) m_ProtectedTips.Owner.SetActive(true);
        // The circle stands still now, so both last radii are reset to have it drawn again at the
        // new zoom, which grows from 1 to 1.9 and then 2.8.
        if (!InGameMiniMap.CanZoom) return;
        (m_LastRadius, m_LastTargetRadius, m_SwitchCenter) = (-1, -1, m_CurCenter);
        m_enlarge += c_ZoomStep;
    }

    void MarkSkillBalls()
    {
        int map = EnterMainGame.Inst?.EnterMapId() ?? 0;
        float diameter = 2 * (GameRuntimeMP.SceneInitialize?.mapRadius ?? GameRuntimeMP.MapDesignRadius);
        IEnumerable<GrassInfo> zones = LocalResources.GrassTable.Where(row => row.MapId == map && row.Type == (int)InGameGrass.InGameGrassType.SkillZone);
        // Zip stops at the shorter side: zones beyond the prepared marks get none, and spare marks
        // stay hidden.
        foreach ((GrassInfo zone, SceneObject mark) in zones.Zip(m_Deathprompt_SkillBallList))
        {
            // Marks hang from the upper left corner, so Y is negated. With a diameter of 1000, a
            // zone at (250, 500) lands a quarter across and halfway down.
            mark.AnchoredPosition = new Vector2(zone.CenterX, -zone.CenterY) / diameter * m_Map.Size;
            mark.SetActive(true);
        }
    }

    void UpdateMiniMap(float arenaRadius)
    {
        // The target ring is drawn here too. During a delay the present radius does not change, so
        // a new step must set m_LastRadius to -1 to get its band shown.
        if (m_CurRadius != m_LastRadius)
        {
            m_LastRadius = m_CurRadius;
            // Arena units to map units: for a map 200 wide and an arena radius of 500 the factor
            // is 0.2, so a circle of 250 is drawn with a radius of 50 at zoom 1.
            float scale = m_LocalFactor * m_enlarge;
            (m_AreaRed.InnerCenter, m_AreaRed.InnerRadius) = (GetMiniMapPositionForMesh(m_CurCenter, m_Map), m_CurRadius * scale);
            (m_AreaBlue.BorderCenter, m_AreaBlue.BorderRadius) = (m_AreaRed.InnerCenter, m_AreaRed.InnerRadius);
            (m_AreaBlue.InnerCenter, m_AreaBlue.InnerRadius) = (GetMiniMapPositionForMesh(m_TargetCenter, m_Map), m_TargetRadius * scale);
            m_AreaBlue.Owner.SetActive(m_IsCenterInit);
            (m_RedCircle.Scale, m_RedCircle.AnchoredPosition) = (new Vector3(m_CurRadius * m_enlarge / arenaRadius), MarkPoint(m_CurCenter));
            m_ProtectedAreaInScene?.InnerCenter = m_CurCenter;
            m_ProtectedAreaInScene?.InnerRadius = m_CurRadius;
        }
        if (m_TargetRadius == m_LastTargetRadius) return;
        m_LastTargetRadius = m_TargetRadius;
        // The outline is as large as the map, so its scale is the circle's share of the arena: 250
        // of 500 gives .5.
        m_ProtectedAreaPreview.Scale = new Vector3(m_TargetRadius * m_enlarge / arenaRadius);
        m_ProtectedAreaPreview.AnchoredPosition = m_ProtectedTips.Owner.AnchoredPosition = MarkPoint(m_TargetCenter);
    }
}
