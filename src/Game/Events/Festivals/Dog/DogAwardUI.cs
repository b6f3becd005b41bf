/*
 * Lets the player take the dog's presents, one for each day. DogUI's Fetch fills the presents, and
 * the request added here tells how many days are open and which were taken. StateOf reads both to
 * give each day its state, and ShowDays draws the buttons, effects and titles from that.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The dog gives back what the tributes have put into its presents, day by day.</summary>
public class DogAwardUI : DogUI
{
    /// <summary>A present that nothing was put into shows none of them.</summary>
    public enum DayState { Open, Locked, Received, None }

    // One of each for a day.
    public SceneObject[] m_ReceiveEffect;
    public UIState<DayState>[] m_Button;
    public Text[] m_Titles;

    public Text m_AwardTime, m_CanReceiveText;

    /// <summary>
    /// Days already taken, counted from 1, while the arrays count from 0.
    /// </summary>
    HashSet<int> m_hadReceive = [];
    /// <summary>
    /// The last day that is open: with 3, days 1 to 3 can be taken and day 4 is locked.
    /// </summary>
    int canReceive;

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        ReportClickEvent("98");
        m_AwardTime.Value = (Settings?.dogRewardTime).Days();
    }

    protected override void Fetch()
    {
        base.Fetch();
        Opening.Send(new HttpRequestDogAwardIndex(), answer =>
        {
            (canReceive, m_hadReceive) = (answer.canReceive, [.. answer.hadReceive ?? []]);
            ShowDays();
        });
    }

    /// <summary>Days count from 1.</summary>
    public void OnClickReceive(int index)
    {
        // The day is checked before the contents, so an empty present of a later day is answered
        // as too early, although StateOf shows it as None.
        if (m_hadReceive.Contains(index)) DogSpeak(Localization.DogHadReceive);
        else if (index > canReceive) DogSpeak(Localization.DogCantReceive);
        else if (!m_AwardItem[index - 1].IsFilled) DogSpeak(Localization.DogEmptyPresent);
        else
            Opening.Claim(new HttpRequestDogReceiveAward { index = index }, static answer => answer.item, () =>
            {
                // Noted here as well, so that the day turns to Received without another request.
                m_hadReceive.Add(index);
                ShowDays();
            });
    }

    void ShowDays()
    {
        m_CanReceiveText.Value = $"{canReceive}";
        for (int i = 0; i < m_Button.Length; i++)
        {
            DayState state = StateOf(i);
            m_Button[i].State = state;
            m_ReceiveEffect[i].SetActive(state == DayState.Open);
            // A locked day tells how many days are still to go: with canReceive 2, index 4 is day
            // 5 and gives 3.
            m_Titles[i].Value = state switch
            {
                DayState.None => Localization.DogNothingInside,
                DayState.Locked => StringUtility.Format(Localization.DogReceiveStr, i + 1 - canReceive),
                _ => "",
            };
        }
    }

    DayState StateOf(int day)
    {
        if (m_hadReceive.Contains(day + 1)) return DayState.Received;
        if (!m_AwardItem[day].IsFilled) return DayState.None;
        return day < canReceive ? DayState.Open : DayState.Locked;
    }
}
