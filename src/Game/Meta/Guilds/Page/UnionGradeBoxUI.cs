/*
 * Shows how far the guild has come towards its next grade, and the chest that the player may open
 * next. Two measures are at work: the guild's liveness fills the bar, while the player's own
 * liveness in the season earns the chest. Draw and OnClickUninBoxBtn both work out the chest with
 * NextBox and its price with NeededFor, and opening one refreshes the guild's record.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The guild's grade, and the chests that its members open one after the other, one for each grade.</summary>
public class UnionGradeBoxUI : UnionTab
{
    public Image m_UnionGradeIcon, m_BoxIcon, m_ProcessImage;
    public Text m_ProcessText, m_WeekText, m_UnionGradeText, m_BoxGradeName, m_OwnLiveness;
    public SceneObject m_OpenBoxTips, m_OpenBoxBtn, m_Grades;
    public Image m_GradeStep;

    /// <summary>A press that comes too early is told what is missing.</summary>
    public UIState<Chest> m_Open;

    public enum Chest { Early, OpenBox }

    /// <summary>
    /// Null if the table has no row for the grade; both callers then stop.
    /// </summary>
    static UnionTableInfo? GradeOf(HttpResponsePlayerUnionInfo info) => LocalResources.UnionTable.Find(info.unionPublicinfo.grade);

    /// <summary>The grade of the chest that comes next, or of the last when all are open.</summary>
    static UnionTableInfo NextBox(HttpResponsePlayerUnionInfo info, UnionTableInfo grade) =>
        LocalResources.UnionTable.Get(Math.Clamp(info.openBoxGrade, 1, grade.MaxGrade));

    /// <summary>
    /// The chest's NeedKeys serves as a key into UnionTable, and the liveness is read from the row
    /// found there, which need not be the chest's own.
    /// </summary>
    static int NeededFor(UnionTableInfo box) => LocalResources.UnionTable.Get(LocalResources.BoxTable.Get(box.BoxID).NeedKeys).OpenBoxPerLiveness;

    public void OnClickUninBoxBtn()
    {
        if (UnionUI.CurUnionInfo is not { } info || GradeOf(info) is not { } grade) return;
        UnionTableInfo box = NextBox(info, grade);
        // The order matters. With a highest grade of 5 and a guild of grade 3, a next chest of 6
        // means that all are open, 4 waits for the guild's grade, and 3 goes on to the player's
        // own liveness.
        string? obstacle = info.openBoxGrade switch
        {
            int next when next > grade.MaxGrade => Localization.Lead,
            int next when next > grade.Id => StringUtility.Format(Localization.TipsUnionNextBoxGrade, box.UnionGradeName),
            _ when info.perSeasonLiveness < NeededFor(box) => StringUtility.Format(Localization.TipsUnionBoxNeedPerLiveness, NeededFor(box)),
            _ => null,
        };
        if (obstacle != null) UILobby.Current?.ShowTips(obstacle);
        else BoxOpenUI.OpenBoxByTypeID(null, box.BoxID, BoxType.Union, static () => RefreshPlayerUnionInfo(0));
    }

    protected override void Draw(HttpResponsePlayerUnionInfo info)
    {
        if (GradeOf(info) is not { } grade) return;
        (m_UnionGradeIcon.Sprite, m_UnionGradeText.Value) = (GuildSigns.GradeIcon(grade.Id), grade.UnionGradeName);
        bool isHighest = grade.Id >= grade.MaxGrade;
        m_ProcessText.Value = isHighest ? Localization.MaxLvl : $"{info.unionLiveness}/{grade.Liveness}";
        // 150 of 200 fills .75, and anything above 200 stays at 1. The inner Max keeps a needed
        // liveness of 0 from dividing by zero.
        m_ProcessImage.FillAmount = isHighest ? 1 : Math.Min((float)info.unionLiveness / Math.Max(grade.Liveness, 1), 1);
        m_WeekText.Value = StringUtility.Format(info.perWeekUnionLiveness < grade.WeekLivenessLimit ? Localization.UnionWeekLiveness
            : Localization.UnionWeekLivenessFull,
            info.perWeekUnionLiveness, grade.WeekLivenessLimit);
        m_Grades.Fill(m_GradeStep, LocalResources.UnionTable, (step, row) =>
            (step.Sprite, step.Color) = (GuildSigns.GradeIcon(row.Id), row.Id <= grade.Id ? Color.White : new Color(.45f, .42f, .6f, .7f)));

        UnionTableInfo box = NextBox(info, grade);
        // Once all chests are open, NextBox still gives the last one, here with its opened
        // picture.
        m_BoxIcon.Sprite = SpriteSource.Inst.FindSprite(box.BoxIcon + (info.openBoxGrade > grade.MaxGrade ? "-open" : ""));
        (m_BoxGradeName.Value, m_OwnLiveness.Value) = (box.BoxName, $"我的赛季活跃度 {info.perSeasonLiveness}/{NeededFor(box)}");
        // Has to agree with the obstacles in OnClickUninBoxBtn, or the button would offer a chest
        // that the press then refuses.
        bool ready = info.openBoxGrade <= grade.Id && info.perSeasonLiveness >= NeededFor(box);
        m_Open.State = ready ? Chest.OpenBox : Chest.Early;
        m_OpenBoxTips.SetActive(UnionUI.IsMyUnion && ready);
        m_OpenBoxBtn.SetActive(UnionUI.IsMyUnion);
    }
}
