/*
 * Asks the server for the player's achievements when the page is entered, then draws the rows of
 * the chosen tab from the local table joined with those records. The answer sets m_Info and a tab
 * press sets m_Type; both end in UpdateView, which does nothing until an answer has come. A press
 * on a badge comes back through OnItemClick, which fills the one shared detail panel. OnCreated
 * must take the format out of m_UnLock before UpdateView first writes there.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>The achievements of the battle royale, in a team and alone, each with up to three stars.</summary>
public class BattleRoyaleAchievementsUI : UIEventListener, IExample
{
    const int c_TeamTab = 0, c_InALine = 3, c_Help = 1038;

    public UIDataScrollView m_DataView;
    public BattleRoyaleAchievementsDetailUI m_AchievementDetail;

    /// <summary>How many stand at one, two and three stars.</summary>
    public Text m_Star1, m_Star2, m_Star3;

    /// <summary>The template's text is the format: achieved, listed.</summary>
    public Text m_UnLock;
    public CommonHelpPopupUI m_CommonHelpPopupUI;

    HttpResponseMyAchievements? m_Info;
    string m_UnLockFormat = "";
    int m_Type;

    public static int StarsOf(Achievement? record, BattleRoyaleAchievement row)
    {
        // Tested from the highest star down, so the first match is the best one; this needs star1
        // to star3 in rising order. With 5, 10 and 20 needed, a num of 12 gives 2.
        if (record == null) return 0;
        if (record.num >= row.star3) return 3;
        if (record.num >= row.star2) return 2;
        return record.num >= row.star1 ? 1 : 0;
    }

    public override void OnEnterUI(int param)
    {
        m_Type = c_TeamTab;
        m_AchievementDetail.OnClose();
        Opening.Send(new HttpRequestMyAchievements(), answer =>
        {
            m_Info = answer;
            UpdateView();
        });
    }

    public void OnChangeTabType(int type)
    {
        if (type == m_Type) return;
        m_Type = type;
        m_AchievementDetail.OnClose();
        UpdateView();
    }

    public void UpdateView()
    {
        if (m_Info == null) return;
        // False sorts before true, so achievements with a record come first, and priority orders
        // each group. The place in this order also decides the rules: of 7 rows, 0 and 3 carry
        // one, while 6 does not, as 6 + 3 is past the end.
        BattleRoyaleAchievement[] rows = [.. LocalResources.BattleRoyaleAchievementTable.Where(row => !row.isOff && row.isTeam == (m_Type == c_TeamTab))
            .OrderBy(row => RecordOf(row) == null).ThenBy(static row => row.priority)];
        // The first of each line carries the rule below it, but for the last line.
        m_DataView.SetItems(CommonDataCollection.Rows(rows.Index(), at => CommonDataCollection.Of("index", at.Item.Id).With("data", RecordOf(at.Item))
            .With("showline", at.Index % c_InALine == 0 && at.Index + c_InALine < rows.Length)));
        // Each achievement counts only at its highest star below, whereas m_UnLock counts it once
        // for having any.
        int[] stars = Array.ConvertAll(rows, row => StarsOf(RecordOf(row), row));
        m_UnLock.Value = StringUtility.Format(m_UnLockFormat, stars.Count(static count => count > 0), rows.Length);
        (m_Star1.Value, m_Star2.Value, m_Star3.Value) = (NumberText.Of(stars.Count(1)), NumberText.Of(stars.Count(2)), NumberText.Of(stars.Count(3)));
    }

    public void OnItemClick(Achievement? record, BattleRoyaleAchievement row, SceneObject tile)
    {
        m_AchievementDetail.Owner.SetActive(true);
        m_AchievementDetail.SetInfo(record, row);
        m_AchievementDetail.PlaceBeside(tile);
    }

    public void OnHelpBtnClick() => CommonHelpPopupUI.Show(m_CommonHelpPopupUI, c_Help, true, true, null);

    protected override void OnCreated() => (m_UnLockFormat, m_UnLock.Value) = (m_UnLock.Value, "");

    /// <summary>
    /// Null while no record matches the row; StarsOf turns that into 0 stars and the sorting puts
    /// the row behind.
    /// </summary>
    Achievement? RecordOf(BattleRoyaleAchievement row) => ArrayUtility.Find(m_Info?.mAchivements, record => record.id == row.Id);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("alone", () => Owner.GetBelow<UITabPage>()?.m_Buttons[1].OnClicked()),
        new("detail", () => Owner.GetBelow<BattleRoyaleAchievementsItem>()?.OnClick()) { MadeUp = true },
    ];
}
