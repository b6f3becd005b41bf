using System.Text.RegularExpressions;
using GameMessages;

namespace Game;

/// <summary>The lines of a match among many: the few that concern everybody stand large in the middle, all others keep one size.</summary>
public partial class InMultiGameSysInfo : InGameSysInfo, IHudExample
{
    const int AboutToWin = 17, KingComes = 35, KingIsHere = 36, KingSoon = 40, Unsaid = 103;

    public SceneObject m_CenterContent;

    /// <summary>On the line in the middle, when it is about the snake king.</summary>
    public SceneObject? m_BossIcon;

    IEnumerable<ExampleState> IExample.States => [new("king", () => Show(new RpcSysInfoWords { wordID = KingIsHere }))];

    void IExample.ShowExample() => DoLocalSysInfoWords(LuckyBeanWord);

    protected override void OnStart()
    {
        base.OnStart();
        m_CenterContent.SetActive(false);
    }

    protected override void Show(RpcSysInfoWords msg)
    {
        if (msg.wordID == Unsaid) return;
        string text = TextOf(msg.wordID, msg.paramList);
        if (msg.wordID is AboutToWin or KingComes or KingIsHere or KingSoon)
        {
            m_BossIcon?.SetActive(msg.wordID != AboutToWin);
            Show(msg, m_CenterContent, text);
        }
        else Show(msg, m_Content, SizeTag().Replace(text, "<size='20'>"));
        if (msg.wordID != KingIsHere) InGameSlogans.Inst?.AddSlogan(msg);
        if (msg.type == Line) InGameCommonSlogans.Inst?.TryAddToQueue(msg);
    }

    [GeneratedRegex("""<size\s*?=['|"].*?>""")]
    private static partial Regex SizeTag();
}
