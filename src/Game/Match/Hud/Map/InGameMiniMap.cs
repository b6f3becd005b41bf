using GameMessages;

namespace Game;

/// <summary>
/// The arena from above: the own snake, the best three, friends or the team, and where the own snake died. Marks are anchored to the
/// map's upper left corner.
/// </summary>
public partial class InGameMiniMap : GameNetBehaviour
{
    public enum Crown { Usual, Official }

    /// <summary>The own mark, alone and by team. Of all that is named by colour, red belongs to team order 1, green to 2 and yellow to 3.</summary>
    public SceneObject m_MiniPlayer;
    public SceneObject? m_MiniPlayerRed, m_MiniPlayerGreen, m_MiniPlayerYellow;

    /// <summary>Where the own snake died.</summary>
    public SceneObject? m_MiniDeadPlayer;
    public SceneObject? m_MiniTheFristPlayer, m_MiniTheSecondPlayer, m_MiniTheThirdPlayer;

    public UIState<Crown> m_MiniTheFirstImage, m_MiniTheSecondImage, m_MiniTheThirdImage;
    public SceneObject? m_MiniOtherTemplate, m_MiniMyFriendPlayer, m_NoFriendLayout, m_FriendLayout;
    public SceneObject? m_MiniOtherTemplateRed, m_MiniOtherTemplateGreen, m_MiniOtherTemplateYellow;

    /// <summary>The captains.</summary>
    public SceneObject? m_MiniTheFristPlayerRed, m_MiniTheFristPlayerGreen, m_MiniTheFristPlayerYellow;
    public SceneObject? m_MiniEnemy;

    /// <summary>Where the team gathers or attacks.</summary>
    public UIStateImage? m_TeamCommandObj;

    /// <summary>The mark of the snake king, and what appears on it when one comes.</summary>
    public SceneObject? m_TeamKingObj, m_TeamKingEff;
    public SceneObject? m_TeamCaptainDeathEff;

    /// <summary>Seconds that the place of death is marked, that its mark fades, and that a command stands.</summary>
    public float m_DeadRemainTime = 5, m_DeadFadeTime = 2, m_TeamCmdDuration = 15;
    public int rankNum = 10;

    public static InGameMiniMap? Inst { get => field.IfAlive(); private set; }

    RpcMiniMapSync? m_CurrMiniDataInfo;
    SceneObject m_MyMiniPlayer;

    /// <summary>What was told last, or null.</summary>
    public RpcMiniMapSync? GetTeamInfo() => m_CurrMiniDataInfo;

    /// <summary>Snake kings have small ids.</summary>
    public bool IsBoss(uint id) => id is >= 1 and <= 100;

    /// <summary>Friends and enemies can't be told from others, so that nobody gains by meeting them.</summary>
    public static bool NeedAntiCheating => GameRuntimeMP.SingleArenaMode || GameRuntimeMP.IsOfficialMatch
        || GameRuntimeMP.Has(Trait.Fair) && GameRuntimeMP.GameLogin is { roomGradeId: > 5 };

    /// <summary>The second bit of the servers' switches lets the map of a battle royale zoom in.</summary>
    public static bool CanZoom => GameRuntimeMP.BattleRoyaleMode && ((LocalPlayerDatabase.Settings?.BRSwitch ?? 0) & 2) != 0;

    /// <summary>A point of the arena on a map, from the map's upper left corner.</summary>
    public static Vector2 GetMiniMapPosition(Vector2 worldPos, SceneObject map)
    {
        if (InGameScene.Inst is not { Radius: > 0 and var radius }) return Vector2.Zero;
        Vector2 at = worldPos / (2 * radius);
        return new Vector2(at.X, at.Y - 1) * map.Size;
    }

    /// <summary>The same on a map that can be enlarged around a centre; what lies outside of it is then drawn on its round rim.</summary>
    public static Vector2 GetMiniMapPosition(Vector2 worldPos, SceneObject map, float enlarge, Vector2 curCenter)
    {
        if (!CanZoom) return GetMiniMapPosition(worldPos, map);
        float radius = InGameScene.Inst?.Radius ?? 0;
        Vector2 corner = curCenter - new Vector2(radius / enlarge);
        Vector2 middle = new Vector2(0.5f, -0.5f) * map.Size, way = GetMiniMapPosition((worldPos - corner) * enlarge, map) - middle;
        return middle + way * Math.Min(1, map.Size.X / 2 / Math.Max(way.Length(), 1));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Inst = this;
        m_MyMiniPlayer = m_MiniPlayer;
        MakeTeams();
        foreach (SceneObject? mark in (SceneObject?[])
            [m_MiniPlayer, m_MiniPlayerRed, m_MiniPlayerGreen, m_MiniPlayerYellow, m_MiniDeadPlayer,
                m_MiniTheFristPlayer, m_MiniTheSecondPlayer, m_MiniTheThirdPlayer,
             m_MiniOtherTemplate, m_MiniMyFriendPlayer, m_MiniOtherTemplateRed, m_MiniOtherTemplateGreen, m_MiniOtherTemplateYellow, m_MiniTheFristPlayerRed,
             m_MiniTheFristPlayerGreen, m_MiniTheFristPlayerYellow, m_MiniEnemy, m_TeamCommandObj?.Owner, m_TeamKingObj, m_TeamKingEff, m_TeamCaptainDeathEff])
            mark?.SetActive(false);
        PlayerController.OnOtherWatched.Add(Forget);
        if (GameRuntimeMP.IsOfficialMatch) m_MiniTheFirstImage.State = m_MiniTheSecondImage.State = m_MiniTheThirdImage.State = Crown.Official;
    }

    protected override void OnFrame()
    {
        if (PlayerController.Inst?.SlitherBody is not { m_Head: { } head } body) return;
        bool commanded = GameRuntimeMP.IsPlayWithTeam && m_CommandTarget != null && m_CommandTarget.id == InGameScene.Inst?.PlayerID;
        m_MyMiniPlayer.SetActive(!body.Dead && !commanded);
        m_MyMiniPlayer.AnchoredPosition = GetMiniMapPosition(head.Position.AsVector2(), Owner);
        m_MyMiniPlayer.Rotation = head.Rotation;
        if (commanded && m_TeamCommandObj.Alive()) m_TeamCommandObj.Owner.AnchoredPosition = m_MyMiniPlayer.AnchoredPosition;
    }

    public override void OnMiniMapSync(RpcMiniMapSync msg)
    {
        if (InGameScene.Inst is not { } scene) return;
        m_CurrMiniDataInfo = msg;
        m_Given.Clear();
        if (GameRuntimeMP.IsPlayWithTeam) ShowTeams(msg, scene);
        else ShowAll(msg.slithers ?? [], scene);
    }

    public override void OnRpcKiller(RpcKiller msg)
    {
        m_MyMiniPlayer.SetActive(false);
        if (!GameRuntimeMP.IsOfficialMatch && m_MiniDeadPlayer != null) MarkDeath(m_MiniDeadPlayer, m_MyMiniPlayer, m_DeadRemainTime, m_DeadFadeTime);
    }

    /// <summary>Puts a mark where the own one is, for some seconds, and then lets it fade.</summary>
    public static void MarkDeath(SceneObject mark, SceneObject own, float stay = 5, float fade = 2)
    {
        CanvasGroup fading = mark.GetOrAdd<CanvasGroup>();
        Tweens.Kill(fading);
        (fading.Alpha, mark.AnchoredPosition) = (1, own.AnchoredPosition);
        mark.SetActive(true);
        fading.FadeTo(0, fade).Delay(stay).OnComplete(() => mark.SetActive(false));
    }

    void Forget()
    {
        m_MiniDeadPlayer?.SetActive(false);
        if (m_CommandTarget != null) FinishTeamCommandEffect();
    }

    void UseOwnMark(SceneObject mark)
    {
        if (mark != m_MyMiniPlayer) m_MyMiniPlayer.SetActive(false);
        m_MyMiniPlayer = mark;
    }

    void Place(SceneObject? mark, Vector2 worldPos)
    {
        if (mark == null) return;
        mark.SetActive(true);
        mark.AnchoredPosition = GetMiniMapPosition(worldPos, Owner);
    }
}
