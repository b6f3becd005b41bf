using System.Text.RegularExpressions;
using GameMessages;

namespace Game;

/// <summary>The lines of a match among many: the few that concern everybody stand large in the middle, all others keep one size.</summary>
public partial class InMultiGameSysInfo : InGameSysInfo, IHudExample
{
    const int c_AboutToWin = 17, c_KingComes = 35, c_KingIsHere = 36, c_KingSoon = 40, c_Unsaid = 103;

    /// <summary>How far the line in the middle moves up when the own death is told where it stands.</summary>
    const float c_MakesWay = 126, c_MovesIn = .15f;

    public SceneObject m_CenterContent;

    /// <summary>On the line in the middle, when it is about the snake king.</summary>
    public SceneObject? m_BossIcon;

    Vector2 m_CenterPlace;

    IEnumerable<ExampleState> IExample.States => [new("king", () => Show(new RpcSysInfoWords { wordID = c_KingIsHere }))];

    void IExample.ShowExample() => DoLocalSysInfoWords(LuckyBeanWord);

    public override void OnRpcKiller(RpcKiller msg) => m_CenterContent.MoveTo(CenterPlace(dead: true), c_MovesIn);

    protected override void OnStart()
    {
        base.OnStart();
        m_CenterPlace = m_CenterContent.AnchoredPosition;
        m_CenterContent.SetActive(false);
    }

    protected override void Show(RpcSysInfoWords msg)
    {
        if (msg.wordID == c_Unsaid) return;
        string text = TextOf(msg.wordID, msg.paramList);
        if (msg.wordID is c_AboutToWin or c_KingComes or c_KingIsHere or c_KingSoon)
        {
            m_BossIcon?.SetActive(msg.wordID != c_AboutToWin);
            m_CenterContent.AnchoredPosition = CenterPlace(PlayerController.Inst is { SlitherBody.Dead: true });
            Show(msg, m_CenterContent, text);
        }
        else Show(msg, m_Content, SizeTag().Replace(text, "<size='20'>"));
        if (msg.wordID != c_KingIsHere) InGameSlogans.Inst?.AddSlogan(msg);
        if (msg.type == Line) InGameCommonSlogans.Inst?.TryAddToQueue(msg);
    }

    Vector2 CenterPlace(bool dead) => dead && !GameRuntimeMP.WitnessMode ? m_CenterPlace + new Vector2(0, c_MakesWay) : m_CenterPlace;

    [GeneratedRegex("""<size\s*?=['|"].*?>""")]
    private static partial Regex SizeTag();
}
