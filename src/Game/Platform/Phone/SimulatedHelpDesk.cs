/*
 * Keeps one talk per player in memory and answers each question from a fixed table after a delay.
 * Asking adds the question at once and the answer later, and each added line raises the signal
 * that screens redraw on. The read flag decides whether an answer also reports an unread message
 * to the game.
 */
namespace Game;

/// <summary>The simulated phone's customer service. Nobody sits there: it answers by the words that it knows, after a moment.</summary>
public class SimulatedHelpDesk : Component
{
    const float c_TimeToAnswer = 2;
    const int c_Remembered = 40;
    const string c_Greeting = "你好，我是模拟客服小糖。充值、账号和玩法的问题，都可以问我。";
    const string c_Unknown = "这个我还不会，换个问题试试吧。";

    /// <summary>
    /// The first entry with a word inside the question wins, so one with both "充值" and "账号" gets
    /// the top answer.
    /// </summary>
    static readonly (string[] Words, string Answer)[] s_Answers =
    [
        (["充值", "到账", "付款"], "晚到的充值会用邮件通知你。还是没有的话，请在“建议”里点“充值没到账”。"),
        (["密码", "账号", "手机"], "绑定了手机，就能在登录时点“用验证码”，同时设一个新密码。"),
        (["玩", "加速", "赢"], "吃糖豆会变长。加速绕到别人前面，让它撞上你的身体，它的糖豆就是你的了！"),
    ];

    public readonly Signal OnChanged = new();

    readonly Dictionary<uint, List<(bool Own, string Text)>> m_Talks = [];

    /// <summary>Each player on this machine has a conversation of their own.</summary>
    public List<(bool Own, string Text)> Lines
    {
        get
        {
            if (!m_Talks.TryGetValue(LocalDataCenter.MyRoleID, out var talk)) m_Talks[LocalDataCenter.MyRoleID] = talk = [(false, c_Greeting)];
            return talk;
        }
    }

    /// <summary>The player has the conversation before them.</summary>
    public bool IsRead { get; private set; }

    public void SetRead(bool read)
    {
        IsRead = read;
        // Leaving the talk reports nothing; only a later answer makes it unread.
        if (read) TellUnread(false);
    }

    public void Ask(string question)
    {
        // Held for the delayed answer, which thus reaches the asker's talk even if another player
        // is logged in by then.
        List<(bool Own, string Text)> talk = Lines;
        Add(talk, true, question);
        this.After(c_TimeToAnswer, () =>
        {
            // Without a match the found tuple is a default one, whose null answer gives way to the
            // fallback.
            Add(talk, false, Array.Find(s_Answers, known => known.Words.Any(question.Contains)).Answer ?? c_Unknown);
            if (!IsRead) TellUnread(true);
        }, real: true);
    }

    void Add(List<(bool Own, string Text)> talk, bool own, string text)
    {
        // At 40 lines the oldest goes first, the greeting included.
        if (talk.Count == c_Remembered) talk.RemoveAt(0);
        talk.Add((own, text));
        OnChanged.Raise();
    }

    static void TellUnread(bool unread)
    {
        if (ZhiChiCallback.Instance != null) NativeBridge.Answer(nameof(ZhiChiCallback), nameof(ZhiChiCallback.OnZhiChiSDKReceiveMessage), unread ? "1" : "0");
    }
}
