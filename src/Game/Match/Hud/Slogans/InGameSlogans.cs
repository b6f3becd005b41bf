using GameMessages;

namespace Game;

/// <summary>
/// Banners that praise the own snake and tell of the match: pictures at the top, two lines at the bottom. Each place has a queue, and
/// shows one banner at a time.
/// </summary>
public partial class InGameSlogans : GameNetBehaviour, IHudExample
{
    [Serializable]
    public class SloganStruct
    {
        /// <summary>The word that it goes with, or the row of its texts; and the length that it waits for.</summary>
        public int msgID, needParam;
        public string title = "", content = "";
        public Sprite? msgSprite;
        public AudioItem? msgAudio;
    }

    /// <summary>A queued banner keeps its place for so long.</summary>
    const float c_SlotSeconds = 3;
    const int c_KillHintWord = 40000, c_FirstShutDownWord = 19, c_LastShutDownWord = 24;

    public static InGameSlogans? Inst { get => field.IfAlive(); private set; }

    /// <summary>Where the banners stand: at the top, and at the bottom.</summary>
    public SceneObject m_Efrfect, m_BottomEffectRect;
    public InGameSlogonBottom m_TopSloganPrefab, m_TeamModeTopSloganPrefab, m_BottomSloganPrefabe;
    public List<SloganStruct> m_TeamModeTopSlogans = [];

    /// <summary>One team has ended the captain of another; its halves have the teams' colours.</summary>
    public InGameSlogonShutDown m_ShutDownEffect;
    public Sprite m_ShutDownSpriteYellow, m_ShutDownSpriteGreen, m_ShutDownSpritePurple;
    public AudioItem? m_ShutDownSound;

    readonly Queue<SloganStruct> m_TopSlogansQueue = [], m_BottomSloganQueue = [];
    double m_TopFreeAt, m_BottomFreeAt;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("kills", () => Show(m_TopSloganPrefab, m_Efrfect, m_TopKillTipsSlogans[0])), new("shut-down", () => ShowShutDown(21)),
        new("team", () => ShowTeamModeTopSlogan(m_TeamModeTopSlogans[0].msgID)),
    ];

    /// <summary>An offer of skills and a toast lie in the place of the bottom banners.</summary>
    public static bool IsBottomCovered => InGameLevelUpPopup.Inst is { m_Layer.Active: true } || UILobby.Current?.m_TipsBox is { IsShowing: true };

    /// <summary>Bottom banners, tips and talents' figures share a place, and wait for each other.</summary>
    /// <returns>False while it is taken.</returns>
    public static bool TakeBottom(float seconds)
    {
        if (Inst is not { } slogans) return true;
        if (IsBottomCovered || Clock.Time < slogans.m_BottomFreeAt) return false;
        slogans.m_BottomFreeAt = Clock.Time + seconds;
        return true;
    }

    /// <summary>The banner that goes with a line about the match.</summary>
    public void AddSlogan(RpcSysInfoWords msg)
    {
        ShowOtherSlogans(msg.wordID);
        if (GameRuntimeMP.IsPlayWithTeam) ShowTeamModeTopSlogan(msg.wordID);
    }

    /// <summary>A banner at the bottom, once those before it have gone.</summary>
    public void EnqueueBottomSlogan(string title, string content) => m_BottomSloganQueue.Enqueue(new SloganStruct { title = title, content = content });

    /// <summary>The same, with the texts of a word.</summary>
    public void AddBottomSlogans(int slogansID)
    {
        if (Read(slogansID) is { } slogan) m_BottomSloganQueue.Enqueue(slogan);
    }

    protected override void OnStart()
    {
        Inst = this;
        PlayerController.OnOtherWatched.Add(Forget);
        m_BecomeTopOneTime = m_BecomeTopTenTime = UtcTimeStamp.Now;
    }

    protected override void OnFrame()
    {
        // The tutorial takes the snake away alive, and gives a new one.
        if (!m_LifeBegins && PlayerController.Inst is not { SlitherBody.Dead: false }) (m_LifeBegins, m_GivenUntil) = (true, double.MaxValue);
        if (PlayerController.Inst is not { } player || InGameScene.Inst is not { PlayerInfo: { } info }) return;
        if (!player.SlitherBody.Dead && m_MySlitherRefreshed) Check(player.Slither, info.totalKillCount);
        if (GameRuntimeMP.IsOfficialCompetition) m_TopSlogansQueue.Clear();
        ShowNext(m_TopSlogansQueue, m_TopSloganPrefab, m_Efrfect, ref m_TopFreeAt);
        if (IsBottomCovered) Clear(m_BottomEffectRect);
        else ShowNext(m_BottomSloganQueue, m_BottomSloganPrefabe, m_BottomEffectRect, ref m_BottomFreeAt);
    }

    void IExample.ShowExample()
    {
        m_TopSlogansQueue.Enqueue(m_TopOne);
        AddBottomSlogans(KillWord(1));
    }

    void ShowNext(Queue<SloganStruct> queue, InGameSlogonBottom template, SceneObject place, ref double freeAt)
    {
        while (Clock.Time >= freeAt && queue.TryDequeue(out SloganStruct? slogan))
        {
            if (!StillHolds(slogan)) continue;
            freeAt = Clock.Time + c_SlotSeconds;
            Show(template, place, slogan);
        }
    }

    static void Show(InGameSlogonBottom template, SceneObject place, SloganStruct? slogan)
    {
        if (slogan == null) return;
        Spawn(template, place).SetInfo(slogan);
        SoundManager.PlayOnce(slogan.msgAudio);
    }

    /// <summary>Two in one place could not be read, so one that doesn't wait hides the one before.</summary>
    static T Spawn<T>(T template, SceneObject place) where T : Component
    {
        Clear(place);
        return PoolSpawner.Spawn(template, place);
    }

    public static void Clear(SceneObject place)
    {
        for (int i = place.Children.Count - 1; i >= 0; i--) PoolSpawner.DeSpawn(place.Children[i]);
    }

    /// <summary>A word's title and content stand on either side of a '#'.</summary>
    static SloganStruct? Read(int wordID) => LocalResources.BulletScreenTable.Find(wordID)?.ContentOther?.Split('#') is [var title, var content, ..]
        ? new SloganStruct { msgID = wordID, title = title, content = content } : null;

    void ShowOtherSlogans(int wordID)
    {
        if (wordID is >= c_FirstShutDownWord and <= c_LastShutDownWord) ShowShutDown(wordID);
        int told = wordID switch
        {
            c_KillHintWord when !HasOwnGoal => KillWord(m_LastTotalKill),
            36 => 40001,
            37 => 40003,
            38 => 40002,
            >= 40001 and <= 40003 => wordID,
            _ => c_NoWord,
        };
        if (Read(told) is { } slogan) m_BottomSloganQueue.Enqueue(slogan);
    }

    void ShowShutDown(int wordID)
    {
        (Sprite yellow, Sprite green, Sprite purple) = (m_ShutDownSpriteYellow, m_ShutDownSpriteGreen, m_ShutDownSpritePurple);
        InGameSlogonShutDown effect = Spawn(m_ShutDownEffect, m_Efrfect);
        (effect.m_Left.Sprite, effect.m_Right.Sprite) = wordID switch
        {
            19 => (yellow, purple),
            20 => (green, purple),
            21 => (yellow, green),
            22 => (purple, green),
            23 => (purple, yellow),
            _ => (green, yellow),
        };
        SoundManager.PlayOnce(m_ShutDownSound);
    }

    void ShowTeamModeTopSlogan(int wordID) => Show(m_TeamModeTopSloganPrefab, m_Efrfect, m_TeamModeTopSlogans.Find(slogan => slogan.msgID == wordID));
}
