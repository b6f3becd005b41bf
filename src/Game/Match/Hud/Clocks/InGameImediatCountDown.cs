using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>Counts down to the victory of a team, as the server's words start and stop it, and opens the last page after the match.</summary>
public class InGameImediatCountDown : GameNetBehaviour, IHudExample
{
    /// <summary>A word that starts a countdown, and which of its parameters are the seconds.</summary>
    [Serializable]
    public class CountDownInfo
    {
        public int ID, WarningSec, ParamIndex;
    }

    const int Stop = -1;

    public List<CountDownInfo> m_CountDownInfos = [];
    public Text? m_CountDownText;
    public UIStateImage m_Count;
    public UIStateItem m_CountSt;
    public SceneObject m_Content;
    public ArtNum? m_ArtNum;

    /// <summary>By the team that is about to win, and 3 more when it is the own one; 0 for none. The other is shown at the end.</summary>
    public UIStateItem? mCountDownWord;
    public UIStateItem mGameOverItem;
    public UIPage? m_GameOverPage;

    /// <summary>The sentence; its parameters are those of the word.</summary>
    public string m_Template = "{0}";

    string[] m_ParamList = [];
    CountDownInfo? m_Running;
    int m_Step, m_Team;

    public override void OnRpcSysInfoWords(RpcSysInfoWords msg)
    {
        if (m_CountDownInfos.Find(info => info.ID == msg.wordID) is not { } info) return;
        if (msg.type == Stop)
        {
            (m_Step, m_Team) = (Stop, 0);
            InGameGemBattleRankUI.Inst?.SetWinEffect(-1);
            CountDown();
            return;
        }
        if (info.ParamIndex >= (msg.paramList?.Length ?? 0) || !TryRead(msg.paramList![info.ParamIndex], out int seconds)) return;
        this.Cancel(CountDown);
        // The record belongs to others too; this list gets the seconds left.
        (m_Running, m_Step, m_ParamList) = (info, seconds, [.. msg.paramList]);
        if (string.IsNullOrEmpty(LocalResources.BulletScreenTable.Find(msg.wordID)?.ContentOther)) m_Template = "{0}";
        this.Every(0.5f, 1, CountDown);
        int team = m_ParamList.Length > 1 && TryRead(m_ParamList[1], out int told) ? told : 0;
        if (team != m_Team)
        {
            // Shown anew, so that each team's countdown begins with the alarm.
            m_Content.SetActive(false);
            m_Count.Owner.SetActive(false);
        }
        m_Team = team;
        if (m_Team == 0) return;
        InGameGemBattleRankUI.Inst?.SetWinEffect(m_Team);
        if (seconds > 0 && GameRuntimeMP.Counts && InGameSceneMP.Inst?.PlayerNameInfo != null)
            NewPlayerGuideManager.InvokeShow(IsOwnTeam ? GuideType.GemBattle_CountDown_My : GuideType.GemBattle_CountDown_Other);
    }

    void IExample.ShowExample() => this.After(0.1f, () => OnRpcSysInfoWords(new RpcSysInfoWords { wordID = m_CountDownInfos[0].ID, paramList = ["15", "2"] }));

    public void DoOnGameOver()
    {
        mGameOverItem.State = PlayedMatch.Current.WinningTeam = m_Team;
        this.After(1.5f, () => UILobby.Current?.GoToPage(m_GameOverPage), real: true);
    }

    protected override void OnStart()
    {
        m_CountSt.Hide();
        m_Count.Owner.SetActive(false);
        mCountDownWord?.State = 0;
        mGameOverItem.State = 0;
        InGameSceneMP.Inst?.OnGameEnd.Add(DoOnGameOver);
    }

    bool IsOwnTeam => InGameSceneMP.Inst?.PlayerNameInfo?.teamOrderID == m_Team;

    void CountDown()
    {
        m_Step--;
        InGameBattleRoyaleWarningUI.Inst?.Dying(m_Step >= 0);
        m_Content.SetActive(m_Step >= 0);
        m_CountDownText?.Owner.SetActive(m_Step >= 0);
        if (m_Step < 0)
        {
            this.Cancel(CountDown);
            // It would else be seen and heard when the next countdown begins.
            m_Count.Owner.SetActive(false);
            m_ArtNum?.SetNum(-1, 0);
            mCountDownWord?.State = 0;
            return;
        }
        if (m_Step < m_Count.m_Sprites.Count)
        {
            m_Count.State = m_Step;
            m_Count.Owner.ShowAnew();
        }
        if (m_Template == "") return;
        if (m_Team > 0)
        {
            m_ArtNum?.SetNum(m_Step, m_Team - 1);
            mCountDownWord?.State = IsOwnTeam ? m_Team + 3 : m_Team;
        }
        m_ParamList[m_Running!.ParamIndex] = NumberText.Of(m_Step + 1);
        m_CountDownText?.Value = StringUtility.Format(m_Template, [.. m_ParamList]);
    }

    static bool TryRead(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
}
