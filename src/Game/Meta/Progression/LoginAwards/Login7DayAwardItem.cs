/*
 * Draws one day's award and its state, and passes presses on to whoever set m_OnSignClick. The
 * owner calls SetInfo for the award and SetItemStatus for the look; both buttons end in Press,
 * which adds the way of signing.
 */
namespace Game;

/// <summary>One day of the week's sign-in.</summary>
public class Login7DayAwardItem : Component
{
    /// <summary>As the servers number the states of a day.</summary>
    public enum Day { Ahead, SignToday, MakeUp, Signed, MadeUp }

    /// <summary>The ways to sign a day.</summary>
    public const int SignIn = 0, MakeUp = 1;

    public enum Frame { Other, Today }

    public delegate void SignClickDelegate(int signType, int day, int itemId);

    public UIState<Day> m_State;

    public UIState<Frame> m_StateBG;
    public SceneObject m_Effect;
    public Image m_Icon;
    public Text m_DayTxt, m_ItemName, m_Count;
    public string m_DayFormat = "";
    public UITipsDialogController m_TipsController;

    [NonSerialized] public SignClickDelegate? m_OnSignClick;

    /// <summary>
    /// With -1 no day has been set yet, and Press ignores the click.
    /// </summary>
    int m_Day = -1, m_ItemId = -1;

    /// <summary>The day is counted from 0.</summary>
    public void SetInfo(int day, int itemId, int count)
    {
        (m_Day, m_ItemId) = (day, itemId);
        DropItem item = LocalResources.DropItemTable.Get(itemId);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_ItemName.Value = item.Name;
        m_TipsController.SetTips(item.Tips, item.Name);
        m_DayTxt.Value = StringUtility.Format(m_DayFormat, day + 1);
        // A single item shows no number; three show as x3.
        m_Count.Value = count > 1 ? $"x{count}" : "";
    }

    public void SetItemStatus(Day st, bool isCurrent)
    {
        m_State.State = st;
        // Only the current day glows, and only until it is signed or made up.
        m_Effect.SetActive(isCurrent && st is not (Day.Signed or Day.MadeUp));
        m_StateBG.State = isCurrent ? Frame.Today : Frame.Other;
    }

    public void SignClick() => Press(SignIn);
    public void RetroactiveClick() => Press(MakeUp);

    void Press(int signType)
    {
        // Days count from 0 here but from 1 for the listener, so the first day is reported as 1.
        if (m_Day >= 0) m_OnSignClick?.Invoke(signType, m_Day + 1, m_ItemId);
    }
}
