/*
 * Fetches the quiz's days, picks the one to answer, draws the awards and collects them. An answer
 * with days replaces mData, then SelectDay must run before Draw, which reads the selection. The
 * judging of answers shares this state and changes the days in place. Draw takes the last day by
 * index, so Request drops an answer without days.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The quiz: three right answers sign a day in. Days that were missed come first.</summary>
public partial class NationalDaySignPageUI : Component, IExample
{
    /// <summary>The states of a day.</summary>
    public const int Open = 0, Receivable = 1, Received = 2;
    public const int QuestionsADay = 3;

    const int c_SmallDays = 6;

    public SceneObject m_Days;
    public NationalDayQNAAwardItem m_DayTemplate;
    public Text m_TimeTxt;

    // The last day's award stands apart, with a light for each right answer.
    public Image m_AwardIcon;
    public Text m_AwardName, m_AwardCount;
    public DropItemTips m_UITips;
    public SceneObject[] m_Lights;
    public SceneObject m_Promise, m_ReceiveBtn, m_Received;

    HttpResponseNationalDayQNA? mData;
    /// <summary>
    /// Counted from 0 and held at or below the server's curDay. With the states Received, Open,
    /// Open and a curDay of 2 it is 1; once all three are done it is 2, not 3.
    /// </summary>
    int mCurrSelectDay;

    NationalDayQNA[] Days => mData?.state ?? [];

    public void OnReceiveAwardClick() => ReceiveAward(Days.Length - 1);

    protected override void OnEnabled()
    {
        (mSelectIndex, mIsAnswering) = (0, false);
        m_TimeTxt.FillIn(EventDates.FirstSet(Settings?.AntiepidemicQNATime, Settings?.NationalDayActivityTime).Days());
        this.WhileShown().Follow(ref OverDayChecker.OnOverDay, Request);
    }

    void Request() => this.WhileShown().Send(new HttpRequestNationalDayQNA(), answer =>
    {
        if (answer.state is not { Length: > 0 }) return;
        mData = answer;
        SelectDay();
        Draw();
    });

    /// <summary>The first that is still open, or else today.</summary>
    void SelectDay() => mCurrSelectDay = Math.Min(Days.TakeWhile(static day => day.state != Open).Count(), mData!.curDay);

    void Draw()
    {
        // Only the earliest award to collect shows the tip. If there is none this is -1, which
        // matches no item.
        int first = Array.FindIndex(Days, static day => day.state == Receivable);
        m_Days.Fill(m_DayTemplate, Days.Take(c_SmallDays).Index(), (item, day) =>
        {
            item.OnItemClickCallback = ReceiveAward;
            item.SetIndex(day.Index);
            item.SetData(day.Item, mCurrSelectDay, day.Index == first);
        });
        ShowLastDay(Days[^1]);
        // Collecting an award draws too, perhaps while a verdict is showing. The question is then
        // left to the Draw that OnJudged runs after its delay.
        if (!mIsAnswering) ShowQuestion();
    }

    void ShowLastDay(NationalDayQNA day)
    {
        if (LocalResources.DropItemTable.Find(day.itemID) is not { } item) return;
        (m_AwardIcon.Sprite, m_AwardName.Value, m_AwardCount.Value) = (SpriteSource.Inst.FindSprite(item.Icon), item.Name, day.itemCount >= 1
            ? $"x{day.itemCount}" : "");
        m_UITips.Init(item.Id, 0);
        // Lights count from 0, so 2 right answers light those at 0 and 1.
        foreach ((int i, SceneObject light) in m_Lights.Index()) light.SetActive(i < day.nums);
        m_Promise.SetActive(day.state == Open);
        m_ReceiveBtn.SetActive(day.state == Receivable);
        m_Received.SetActive(day.state == Received);
    }

    /// <summary>
    /// Serves both the row's items and the last day's button. The day is marked in the data already
    /// held, so the redraw needs no new request.
    /// </summary>
    void ReceiveAward(int day) => this.WhileShown().Claim(new HttpRequestNationalDayQNAAward { day = day }, static answer => answer.items, () =>
    {
        Days[day].state = Received;
        Draw();
    });

    IEnumerable<ExampleState> IExample.States =>
    [
        new("midweek", () => Pretend(3, Received, Receivable)) { MadeUp = true },
        new("done", () => Pretend(6, Received, Received, Received, Received, Received, Received, Receivable)) { MadeUp = true },
    ];

    void Pretend(int today, params int[] states)
    {
        // Zip stops at the shorter list, so "midweek" changes the first two days and leaves the
        // later ones as they were.
        foreach ((NationalDayQNA day, int state) in Days.Zip(states)) (day.state, day.nums) = (state, QuestionsADay);
        mData!.curDay = today;
        SelectDay();
        Draw();
    }
}
