/*
 * Takes the answer to the selected day's question and shows the verdict. SelectAnswer marks a
 * choice, Submit sends it, and OnJudged counts and marks the result, then waits before Draw brings
 * up the next question. During all this mIsAnswering blocks further choices and keeps Draw from
 * replacing the question, so the verdict stays readable.
 */
using GameMessages;

namespace Game;

// The question of the selected day, and the judging of its answer.
public partial class NationalDaySignPageUI
{
    public enum Mark { Plain, Selected, Right, Wrong }

    public enum Panel { Question, DoneToday, AllDone }

    const float c_VerdictSeconds = 1.5f;

    public UIState<Panel> m_QuestPanel;
    public Text m_DayTxt, m_QuestTxt;

    // One of each for the four answers.
    public Text[] m_AnswerTxts;
    public UIState<Mark>[] m_AnswerStates;
    public SceneObject[] m_AnEff;

    /// <summary>From 1; 0 while none is.</summary>
    int mSelectIndex;

    /// <summary>From sending an answer until its verdict was shown.</summary>
    bool mIsAnswering;

    public void SelectAnswer(int select)
    {
        if (mIsAnswering) return;
        mSelectIndex = select;
        UpdateSelected(Mark.Selected);
    }

    public void Submit()
    {
        if (mIsAnswering || Days.ElementAtOrDefault(mCurrSelectDay) is not { } day) return;
        if (mSelectIndex == 0)
        {
            UILobby.Current?.ShowTips(Localization.NationalDayQNASelect);
            return;
        }
        mIsAnswering = true;
        // A judged answer doesn't free mIsAnswering at once; OnJudged holds it until the verdict's
        // delay is over.
        this.WhileShown().Send(new HttpRequestNationalDayAnswer { day = mCurrSelectDay, answer = mSelectIndex, questID = day.questID },
            answer => OnJudged(day, answer), () => mIsAnswering = false);
    }

    void OnJudged(NationalDayQNA day, HttpResponseNationalDayAnswer answer)
    {
        // A wrong answer skips the increment. With 2 counted, a right one makes 3, so the day
        // becomes Receivable and the selection moves on. Math.Max keeps a day that is already
        // Received from falling back.
        if (answer.ret && ++day.nums >= QuestionsADay)
        {
            day.state = Math.Max(day.state, Receivable);
            SelectDay();
        }
        day.questID = answer.questID;
        // SelectDay may just have moved the selection, so the next question is stored on the newly
        // selected day as well as on the judged one.
        Days.ElementAtOrDefault(mCurrSelectDay)?.questID = answer.questID;
        // Choices count from 1 and the array from 0. The effect and the mark both need
        // mSelectIndex, so it is cleared only after them.
        m_AnEff[mSelectIndex - 1].SetActive(answer.ret);
        UpdateSelected(answer.ret ? Mark.Right : Mark.Wrong);
        mSelectIndex = 0;
        this.WhileShown().After(c_VerdictSeconds, () =>
        {
            ModuleStatusTip.Inst?.RefreshStatus();
            mIsAnswering = false;
            Draw();
        });
    }

    void UpdateSelected(Mark mark)
    {
        // A selection of 0 matches no answer, which turns them all plain.
        foreach ((int i, UIState<Mark> answer) in m_AnswerStates.Index()) answer.State = i + 1 == mSelectIndex ? mark : Mark.Plain;
    }

    void ShowQuestion()
    {
        NationalDayQNA? day = Days.ElementAtOrDefault(mCurrSelectDay);
        // A finished day before the last means that more days follow: of seven, index 5 gives
        // DoneToday and index 6 AllDone.
        m_QuestPanel.State = day?.state == Open ? Panel.Question : mCurrSelectDay < Days.Length - 1 ? Panel.DoneToday : Panel.AllDone;
        foreach (SceneObject effect in m_AnEff) effect.SetActive(false);
        UpdateSelected(Mark.Selected);
        if (day?.state != Open || LocalResources.ActivityQnaInfoTable.Find(day.questID) is not { } question) return;
        m_DayTxt.Value = $"第{mCurrSelectDay + 1}天";
        m_QuestTxt.FillIn(day.nums + 1, QuestionsADay, question.Question);
        foreach ((Text label, string text) in m_AnswerTxts.Zip([question.Select1, question.Select2, question.Select3, question.Select4]))
        {
            label.Value = text;
            label.Owner.Parent?.SetActive(text != "");
        }
    }
}
