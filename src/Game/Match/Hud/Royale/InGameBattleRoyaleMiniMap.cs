/*
 * Runs the map. OnStart takes the scale and the arena's meshes from the scene, and each late frame
 * then places the own mark, checks the storm and the air drop area, and redraws circles and ghost
 * arrows. Circle steps and air drops share the countdown in m_DelayCount, so StartCountdown
 * replaces the one that is running. The warning band belongs to the countdown while that runs, and
 * to the storm warning otherwise.
 */
using GameMessages;

namespace Game;

/// <summary>The map of a battle royale, which zooms in as the safe circle closes. It also counts down, and warns of the storm outside.</summary>
public partial class InGameBattleRoyaleMiniMap : GameNetBehaviour
{
    const int c_ShrinksNow = 70002, c_Outside = 70005, c_SkillBalls = 70013;
    const float c_SoundFade = .3f, c_NoticeSeconds = 8;

    /// <summary>Marks are anchored to its upper left corner, and rings stand in the lower left one.</summary>
    public SceneObject m_Map;
    public SceneObject m_Player;

    /// <summary>The countdown or the warning, and the band behind it: the first colour for the storm, the second for an air drop.</summary>
    public Text m_WarnTips;
    public Image m_WarnBand;
    public Color[] m_WarningColors = [];
    public SceneObject m_WarnIcon;

    public AudioItem m_ShrinkAreaWarningAudio, m_ShrinkAreaAudio, m_OutOfAreaAudio, m_SkillBallNoticeAudio;

    /// <summary>Points out the marks of the places where skill balls appear.</summary>
    public SceneObject m_SkillBallNotice;
    public List<SceneObject> m_Deathprompt_SkillBallList = [];

    public static InGameBattleRoyaleMiniMap? Inst { get => field.IfAlive(); private set; }

    /// <summary>The one countdown, to a step of the circle or to an air drop.</summary>
    int m_DelayCount;
    /// <summary>
    /// Chooses the text and colour of the countdown, and whether its end announces a shrinking
    /// circle.
    /// </summary>
    bool m_IsAirDropCountDown;

    bool m_PlayingOutOfAreaAudio, m_SkillBallNoticeAudioPlayed;

    public override void OnRpcSysInfoWords(RpcSysInfoWords msg)
    {
        // The marks do not follow the zoom, so the notice is given only before the first zoom and
        // while the circle is as large as the arena.
        if (msg.wordID != c_SkillBalls || m_enlarge != 1 || m_CurRadius < InGameScene.Inst?.Radius) return;
        // The sound plays once for this object, though the notice may be shown again.
        if (!m_SkillBallNoticeAudioPlayed) SoundManager.PlayOnce(m_SkillBallNoticeAudio);
        m_SkillBallNoticeAudioPlayed = true;
        m_SkillBallNotice.SetActive(true);
        this.After(c_NoticeSeconds, HideSkillBallNotice);
    }

    protected override void OnCreated()
    {
        Inst = this;
        base.OnCreated();
        // The storm icon has to start hidden, because LosingLifeWarning reads its state to tell
        // whether the storm was just entered.
        foreach (SceneObject hidden in (SceneObject[])[m_WarnBand.Owner, m_RedCircle, m_WarnIcon, m_AirDropWarningEffect, .. m_TeamMems,
            .. m_Deathprompt_SkillBallList])
            hidden.SetActive(false);
    }

    protected override void OnStart()
    {
        if (InGameSceneMP.Inst is not { } scene) return;
        float radius = scene.Radius, half = m_Map.Size.X / 2;
        (m_LocalFactor, m_ProtectedAreaInScene, m_AirDropAreaInScene) = (half / radius, scene.AreaMesh, scene.AirDropAreaMesh);
        // A circle message may come before this runs; its values are then kept. Otherwise the
        // whole arena counts as safe.
        if (!m_IsCenterInit) (m_CurCenter, m_CurRadius, m_SwitchCenter) = (scene.Center, radius, scene.Center);
        // Equal radii leave no ground between them, so nothing is drawn until the inner circle
        // shrinks.
        m_ProtectedAreaInScene?.InitMesh(radius, radius, new Vector2(radius));
        m_AirDropAreaInScene?.InitMesh(radius, radius, new Vector2(radius));
        m_AirDropAreaInScene?.Owner.SetActive(false);
        // HideAirDropAreaInScene fades the mesh out, so its colour is kept here to be restored for
        // the next drop.
        m_AirDropColor = m_AirDropAreaInScene?.Color ?? default;
        // The map's rings are measured in map units: half its width is the radius, and the same
        // centre puts the lower left corner at the origin.
        m_AreaRed.InitMesh(half, half, new Vector2(half));
        m_AreaBlue.InitMesh(half, 0, new Vector2(half));
    }

    protected override void OnDisabled()
    {
        this.CancelAll();
        // OnLateFrame no longer runs to end the loop, so it is ended here.
        SoundStorm(false);
    }

    protected override void OnLateFrame()
    {
        if (InGameScene.Inst is not { } scene) return;
        // This stands before the test for a head, so the loop also ends when there is no snake
        // left.
        if (scene.IsGameOver) SoundStorm(false);
        if (PlayerController.Inst?.SlitherBody.m_Head is not { } head) return;
        Vector2 place = head.Position.AsVector2();
        (m_Player.AnchoredPosition, m_Player.Rotation) = (MarkPoint(place), head.Rotation);
        CheckIsInProtectedArea(place);
        CheckAirDropArea(place);
        UpdateMiniMap(scene.Radius);
        UpdateGhostArrows();
    }

    protected virtual void CheckIsInProtectedArea(Vector2 head)
    {
        if (m_ProtectedAreaInScene == null) return;
        // The first circle is all of the arena: what lies around it is its border, and no storm.
        bool outside = m_CurRadius < InGameScene.Inst?.Radius && Vector2.Distance(m_CurCenter, head) > m_CurRadius;
        LosingLifeWarning(outside);
        // The end of the match silences the storm, while the icon still follows the position.
        SoundStorm(outside && InGameScene.Inst is { IsGameOver: false });
    }

    protected void LosingLifeWarning(bool show)
    {
        // The icon still has its state from the last frame, so the guide is offered only on
        // entering. It must be read before the next line sets it.
        if (show && !m_WarnIcon.ActiveSelf) Offer(GuideType.BattleRoyale_LoseLife_Warning);
        m_WarnIcon.SetActive(show);
        InGameBattleRoyaleWarningUI.Inst?.LosingLife(show);
        // This runs each frame, so it leaves the band alone while a countdown is shown. Otherwise
        // null takes the band away for those who are inside or only watch.
        if (m_DelayCount < 1) Warn(show && !InGameScene.IsWatching ? LocalResources.BulletScreenTable.Find(c_Outside)?.ContentOther : null, airDrop: false);
    }

    void SoundStorm(bool on)
    {
        // Callers repeat the same state each frame; only a change may start or stop the loop.
        if (on == m_PlayingOutOfAreaAudio) return;
        m_PlayingOutOfAreaAudio = on;
        if (on) SoundManager.PlayLoop(m_OutOfAreaAudio, c_SoundFade);
        else SoundManager.StopLoop(m_OutOfAreaAudio, c_SoundFade);
    }

    void StartCountdown(float seconds, bool airDrop)
    {
        (m_DelayCount, m_IsAirDropCountDown) = ((int)seconds, airDrop);
        // Without this, the ticks of the earlier countdown would go on and lower the count twice a
        // second.
        this.Cancel(TryCountdown);
        // The band changes with the first tick, not at once: a delay of 3 shows 2, then 1, and
        // clears at 0.
        if (m_DelayCount > 0) this.Every(1, 1, TryCountdown);
        else Warn(null, airDrop);
    }

    void TryCountdown()
    {
        if (--m_DelayCount > 0)
        {
            Warn(StringUtility.Format(m_IsAirDropCountDown ? Localization.AirDropWarningFormat : Localization.ShrinkAreaTipsFormat, m_DelayCount),
                m_IsAirDropCountDown);
            return;
        }
        // The repeating call does not end by itself, and the count would run below zero.
        this.Cancel(TryCountdown);
        Warn(null, m_IsAirDropCountDown);
        // The end of an air drop countdown only clears the band; what follows belongs to the
        // circle.
        if (m_IsAirDropCountDown || InGameScene.Inst is not { IsGameOver: false } scene) return;
        InGameSysInfo.Inst?.DoLocalSysInfoWords(c_ShrinksNow);
        SoundManager.PlayOnce(m_ShrinkAreaAudio);
        // The arms are tested from the top, so the smallest share must come first. A target of 100
        // in an arena of 500 is .2 and gives 1.2.
        BGMCtrl.Inst?.AudioSource?.Pitch = (m_TargetRadius / scene.Radius) switch { <= .125f => 1.3f, <= .25f => 1.2f, <= .5f => 1.1f, _ => 1 };
    }

    /// <summary>Without a text the band goes.</summary>
    void Warn(string? text, bool airDrop)
    {
        m_WarnBand.Owner.SetActive(text != null);
        if (text != null) (m_WarnTips.Value, m_WarnBand.Color) = (text, m_WarningColors[airDrop ? 1 : 0]);
    }

    void HideSkillBallNotice() => m_SkillBallNotice.SetActive(false);

    static void Offer(GuideType guide)
    {
        if (GameRuntimeMP.BattleRoyaleMode && !GameRuntimeMP.WitnessMode) NewPlayerGuideManager.InvokeShow(guide);
    }

    /// <summary>
    /// Measured from the map's upper left corner, as marks are anchored. Rings need
    /// GetMiniMapPositionForMesh, which adds the map's height.
    /// </summary>
    Vector2 MarkPoint(Vector2 worldPos) => InGameMiniMap.GetMiniMapPosition(worldPos, m_Map, m_enlarge, m_SwitchCenter);

    protected void Place(SceneObject mark, Vector2 worldPos)
    {
        mark.AnchoredPosition = MarkPoint(worldPos);
        mark.SetActive(true);
    }
}
