/*
 * Fills the heads and bean amounts of the matched players and, after StartSoon, begins the match
 * two seconds later.
 */
using GameMessages;

namespace Game;

/// <summary>The three who will play a jackpot, each with their sugar beans.</summary>
public class JackpotMatchSuccess : Component
{
    const float c_Look = 2;

    public HeadItem[] m_HeadItems = [];
    public Text[] m_SugarBeans = [];
    public AudioItem m_Audio;

    public static void StartJackpotGame()
    {
        Debugger.Log("StartJackpotGame");
        EnterMainGame.Inst?.StartGame(GamePlayMode.JACKPOT, static () => GameLobbyUI.OnStartGameTimeOut(GamePlayMode.JACKPOT, 0));
    }

    public void SetInfo(PartnerInfo[] partners)
    {
        // Heads beyond the number of partners are hidden: with two partners the third disappears.
        // Each head that is filled needs a text at the same index in m_SugarBeans.
        foreach ((int i, HeadItem head) in m_HeadItems.Index())
        {
            head.Owner.SetActive(i < partners.Length);
            if (i >= partners.Length) continue;
            head.SetInfo(partners[i].roleID, partners[i].publicInfo);
            m_SugarBeans[i].Value = StringUtility.FormatAmount(partners[i].sugarBean);
        }
        SoundManager.PlayOnce(m_Audio);
    }

    /// <summary>
    /// The delay is bound to this component being shown.
    /// </summary>
    public void StartSoon() => this.WhileShown().After(c_Look, StartJackpotGame);
}
