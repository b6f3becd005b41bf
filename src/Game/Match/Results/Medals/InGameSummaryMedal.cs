using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The day's task of the season pass, for which each cup of the match counts as a medal.</summary>
public partial class InGameSummaryMedal : Component
{
    enum Line { ProgressTxt, Wait }

    const float c_BarSeconds = 1;

    /// <summary>What the template writes here is the format, for the medals so far and those of a day.</summary>
    public Text m_ProgressTxt;
    public Image m_Slider;

    /// <summary>The progress, or the time until the task is set again.</summary>
    public UIStateItem m_ProgressItem;

    /// <summary>The experience that the task pays.</summary>
    public Text m_LevelTxt;

    /// <summary>For end screens that have no cups of their own; each has a state for each cup, and may have a text called Desc.</summary>
    public List<UIStateItem> m_Medals = [];
    public bool showRank = true;

    /// <summary>The task is done.</summary>
    public SceneObject Effect1, Effect2, m_Tick;
    public MedalActivity m_MedalActivity;

    string? mProgressTxtFormat;
    Tween m_Filling;

    public static int GetCurrentMedal() => Math.Max(DailyMedalsInfoNew?.dmTask?.value ?? 0, 0);

    public void RefreshUI(int current, bool withAnimation)
    {
        const int Total = PTokenIconNew.MedalTotal;
        int wait = DailyMedalsInfoNew?.TimeLeft ?? 0;
        m_ProgressTxt.Value = StringUtility.Format(mProgressTxtFormat ??= m_ProgressTxt.Value, current, Total);
        m_ProgressItem.By<Line>().State = wait > 0 ? Line.Wait : Line.ProgressTxt;
        if (wait > 0)
        {
            m_ProgressItem.ActiveText!.Value = UITimeText.GetFormatTime(wait, "");
            this.After(wait, () => RefreshUI(current, withAnimation));
        }
        m_LevelTxt.Value = $"x{DailyMedalsInfoNew?.dmTask?.exp ?? 0}";
        float fill = (float)Math.Clamp(current, 0, Total) / Total;
        m_Filling.Kill();
        if (withAnimation) m_Filling = this.Animate(m_Slider.FillAmount, fill, c_BarSeconds, part => m_Slider.FillAmount = part);
        else m_Slider.FillAmount = fill;
    }

    public void SetMedalType(int[]? cups, int[]? ranks, MedalType[]? types)
    {
        if (cups == null || ranks == null || types == null) Debugger.LogError("SetMedalType param error.");
        else if (cups.Length != types.Length || ranks.Length != types.Length)
            Debugger.LogError($"SetMedalType param error. cups:{Json.Write(cups)}, ranks:{Json.Write(ranks)}, types:{Json.Write(types)}");
        else
            for (int i = 0; i < types.Length && i < m_Medals.Count; i++)
                // One that stands alone is told by its whole name.
                ShowMedal(m_Medals[i], cups[i], ranks[i], types.Length > 1 ? StaticInGaemSummaryMedal.Name(types[i]) : InGameMedalItem.MedalNameDic[types[i]]);
    }

    public void RefMedalActivityData()
    {
        m_MedalActivity.Owner.SetActive(RunningMedalActivity != null);
        m_MedalActivity.SetData();
    }

    protected override void OnStart()
    {
        m_MedalActivity.Owner.SetActive(false);
        ShowComplete(false, false);
        RefreshUI(GetCurrentMedal(), false);
        // Where this match has opened the season pass, nobody has asked for its task before.
        if (DailyMedalsInfoNew != null) return;
        RefreshDailyMedalInfoNew(() =>
        {
            if (this.Alive()) RefreshUI(GetCurrentMedal(), true);
        });
    }

    void ShowMedal(UIStateItem medal, int cup, int rank, string name)
    {
        medal.Owner.SetActive(true);
        medal.State = cup;
        medal.ActiveObject?.GetBelow<Text>(inactiveToo: true)?.Value = showRank ? NumberText.Of(rank) : "";
        medal.Owner.Find("Desc")?.Get<Text>()?.Value = name;
    }

    void ShowComplete(bool complete, bool anew)
    {
        m_Tick.SetActive(complete);
        Effect1.SetActive(complete && anew);
        Effect2.SetActive(complete && anew);
    }
}
