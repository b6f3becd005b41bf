using GameMessages;

namespace Game;

/// <summary>
/// The one channel for lines about the match, from the server and from other panels. They are shown one after another, and each
/// also reaches the banners.
/// </summary>
public class InGameSysInfo : GameNetBehaviour
{
    /// <summary>What is heard with a word.</summary>
    [Serializable]
    public class MsgAudioPair
    {
        public int id;
        public AudioItem audio;
    }

    /// <summary>Types of words: a line, and a tip. All others only take their turn.</summary>
    protected const int Line = 0, Tip = 5;

    protected const int LuckyBeanWord = 101;
    const int c_GatherWord = 32, c_AttackWord = 33, c_LuckyBean = 11;
    const float c_FirstScale = 1.5f, c_MoveSeconds = 0.3f, c_StaySeconds = 1.8f, c_SilentSeconds = 2;

    public static InGameSysInfo? Inst { get => field.IfAlive(); private set; }

    /// <summary>Beside a team's command.</summary>
    public UIStateImage? m_MsgIcon;

    /// <summary>The line: it fades as a whole, and has a text below it.</summary>
    public SceneObject m_Content;
    public List<MsgAudioPair> m_MsgAudioPairs = [];

    readonly Queue<RpcSysInfoWords> m_Msgs = [];
    readonly Queue<(float Seconds, VoidCallback Show)> m_Guests = [];
    bool m_Busy;

    /// <summary>A word as players read it; its number where the table lacks it. Parameters are often names, which bring no tags of their own.</summary>
    public static string TextOf(int wordID, string[]? paramList) => LocalResources.BulletScreenTable.Find(wordID) is { } word
        ? StringUtility.Format(word.ContentOther ?? "", [.. (paramList ?? []).Select(static part => part?.Replace('<', '‹'))])
        : NumberText.Of(wordID);

    public override void OnRpcSysInfoWords(RpcSysInfoWords msg)
    {
        if (msg.type == Tip) UILobby.Current?.ShowTips(TextOf(msg.wordID, msg.paramList));
        else m_Msgs.Enqueue(msg);
    }

    public virtual void DoLocalSysInfoWords(int wordID, int type = Line, string[]? paramList = null, uint playerID = 0, string name = "") =>
        OnRpcSysInfoWords(new RpcSysInfoWords { wordID = wordID, type = type, paramList = paramList ?? [], playerID = playerID, name = name });

    /// <summary>Has something else that stands in the lines' place take its turn among them.</summary>
    public static void TakeTurn(float seconds, VoidCallback show)
    {
        if (Inst is { } lines) lines.m_Guests.Enqueue((seconds, show));
        else show();
    }

    /// <summary>Whether a word waits for its turn.</summary>
    public bool HasMsgId(int msgID) => m_Msgs.Any(msg => msg.wordID == msgID);

    public override void OnFlyBeanDevoured(RpcFlyBeanDevoured msg)
    {
        if (GameRuntimeMP.Has(Trait.Records) && !GameRuntimeMP.WitnessMode && msg.slitherID == InGameSceneMP.Inst?.PlayerID
            && msg.flyBeanType == c_LuckyBean) DoLocalSysInfoWords(LuckyBeanWord);
    }

    protected override void OnStart()
    {
        Inst = this;
        m_Content.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (m_Busy) return;
        if (m_Guests.TryDequeue(out var guest))
        {
            m_Busy = true;
            this.After(guest.Seconds, () => m_Busy = false);
            guest.Show();
        }
        else if (m_Msgs.TryDequeue(out RpcSysInfoWords? next)) Show(next);
    }

    protected virtual bool Shows(int type) => type == Line;

    protected virtual void Show(RpcSysInfoWords msg)
    {
        Show(msg, m_Content, TextOf(msg.wordID, msg.paramList));
        InGameSlogans.Inst?.AddSlogan(msg);
        if (msg.type == Line) InGameCommonSlogans.Inst?.TryAddToQueue(msg);
    }

    /// <summary>Gives a word its turn, on a line.</summary>
    protected void Show(RpcSysInfoWords msg, SceneObject content, string text)
    {
        m_Busy = true;
        SoundManager.PlayOnce(m_MsgAudioPairs.Find(pair => pair.id == msg.wordID)?.audio);
        if (!Shows(msg.type))
        {
            this.After(c_SilentSeconds, () => m_Busy = false);
            return;
        }
        CanvasGroup group = content.GetOrAdd<CanvasGroup>();
        (content.Scale, group.Alpha) = (new Vector3(c_FirstScale), 1);
        content.SetActive(true);
        content.GetBelow<Text>()?.Value = text;
        ShowIcon(msg);
        Tween.Sequence(this).Append(content.ScaleTo(1, c_MoveSeconds)).Wait(c_StaySeconds).Append(group.FadeTo(0, c_MoveSeconds)).OnComplete(() =>
        {
            m_Busy = false;
            content.SetActive(false);
        });
    }

    void ShowIcon(RpcSysInfoWords msg)
    {
        if (m_MsgIcon == null) return;
        m_MsgIcon.Owner.SetActive(msg.wordID is c_GatherWord or c_AttackWord);
        // An attack names the team in the player's place.
        if (msg.wordID == c_AttackWord) m_MsgIcon.ShowOrder(TeamCommand.Attack, (int)msg.playerID);
        else if (msg.wordID == c_GatherWord && InGameSceneMP.Inst?.GetNameInfo(msg.playerID) is { } caller) m_MsgIcon.ShowOrder(TeamCommand.Gather, caller.teamOrderID);
    }
}
