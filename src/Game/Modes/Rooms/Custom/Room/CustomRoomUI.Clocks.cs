/*
 * Runs the page's two clocks, each with one tick a second. Both take the same path: StopCountDowns
 * ends whatever runs, the time is set, a repeating tick is booked, and the first tick is called by
 * hand so that the display doesn't lag a second behind. At zero the one calls the start callback
 * and the other leaves the room through the context. StopCountDowns doesn't touch m_IsCountDown,
 * which SetRoomInfo clears.
 */
using GameMessages;

namespace Game;

// The seconds before the match, and the minutes before the room expires.
public partial class CustomRoomUI
{
    const int c_StartSeconds = 3;

    /// <summary>Holds a picture with a state for each second, the last first.</summary>
    public UIPopup m_CountPopup;
    public SceneObject m_LeftTimeNote;
    public Text m_LeftTimeText;

    bool m_IsCountDown;
    int m_Time, m_LeftTime;
    UIStateImage? m_CountDown;
    Action<GamePlayMode, int>? m_StartGame;

    /// <summary>The player's team in the match; 0 for none.</summary>
    protected virtual int TeamOrder => 0;

    public void OnCustomStartGame(Action<GamePlayMode, int> callBack)
    {
        StopCountDowns();
        // Draws the seats now, because OnCustomRoomSync returns early once m_IsCountDown is set.
        RefreshUI();
        (m_IsCountDown, m_Time, m_StartGame) = (true, c_StartSeconds, callBack);
        m_InviteList.OnExitClick();
        if (UILobby.Current is { } lobby)
        {
            // Must come before the count's own popup is opened, or that would be closed with the
            // rest.
            ClosePopups(lobby);
            m_CountDown = lobby.Open(m_CountPopup)?.Owner.GetBelow<UIStateImage>(inactiveToo: true);
        }
        Opening.Every(1, 1, StartGameCountDown);
        StartGameCountDown();
    }

    public void ShowExpired(int showExpiredTime)
    {
        StopCountDowns();
        m_LeftTime = showExpiredTime;
        Opening.Every(1, 1, ExpiredCountDown);
        ExpiredCountDown();
    }

    public void StopCountDowns()
    {
        Opening.Cancel(StartGameCountDown);
        Opening.Cancel(ExpiredCountDown);
        m_LeftTimeNote.SetActive(false);
        m_CountDown.IfAlive()?.Owner.GetAbove<UIPopup>()?.GoBackFromBelow();
        m_CountDown = null;
    }

    /// <summary>Whether a countdown forbids it; then a tip says so.</summary>
    bool RefusesWhileStarting()
    {
        if (m_IsCountDown) UILobby.Current?.ShowTips(Localization.TipsEnteringGame);
        return m_IsCountDown;
    }

    void StartGameCountDown()
    {
        if (m_Time < 1)
        {
            StopCountDowns();
            m_StartGame?.Invoke(RoomType2PlayMode(Data.m_RoomInfo.roomType), TeamOrder);
            return;
        }
        // Lowered before it is shown: from 3 the picture takes the states 2, 1 and 0, and the tick
        // after that starts the match.
        m_Time--;
        if (!m_CountDown.Alive()) return;
        m_CountDown.State = m_Time;
        m_CountDown.Owner.ShowAnew();
    }

    void ExpiredCountDown()
    {
        if (m_LeftTime < 1)
        {
            UILobby.Current?.ShowTips(Localization.TipsCustomRoomKilled);
            m_Context?.ExitCustomRoom();
            return;
        }
        m_LeftTimeNote.SetActive(true);
        m_LeftTimeText.Value = StringUtility.Format(Localization.CustomRoomRemainingTime, UITimeText.MinutesAndSeconds(m_LeftTime));
        // Lowered after it is shown, so 280 itself appears, and the room is left on the tick after
        // 1.
        m_LeftTime--;
    }
}
