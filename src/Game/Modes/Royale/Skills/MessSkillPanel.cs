/*
 * Builds one tab for each of the player's skills and shows the selected one in the details.
 * RefSkillList rebuilds the tabs on entry and whenever the skills change; OnSkillListClick reads
 * the selected tab, remembers its index and hands the skill on. The remembered index carries the
 * selection through a rebuild and returns to the first on leaving.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The skills of the battle royale, one a tab.</summary>
public class MessSkillPanel : UIEventListener, IExample
{
    public UITabPage m_SkillList;
    public SceneObject m_SkillListContent;
    public MessSkillListItem m_SkillListItem;
    public MessSkillDetailed m_MessSkillDetailed;

    int m_SelectedIndex;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnRoyaleSkillInfoChanged, RefSkillList);
        // Without skills the details stay hidden and RefSkillList does nothing; the listener above
        // calls it again when they arrive.
        m_MessSkillDetailed.Owner.SetActive(BRSkillInfos != null);
        if (BRSkillInfos == null) RefreshRoyaleSkillInfos();
        RefSkillList();
    }

    /// <summary>The ways to pieces lead away from here and back.</summary>
    public override void OnComeBackUI() => RefreshRoyaleSkillInfos();

    public override void OnExitUI() => m_SelectedIndex = 0;

    public void RefSkillList()
    {
        if (BRSkillInfos?.brSkills is not { Length: > 0 } skills) return;
        // The list may have become shorter: index 5 among 4 skills becomes 3.
        int selected = Math.Min(m_SelectedIndex, skills.Length - 1);
        // The tabs are added anew below, so the old buttons have to go first or they would be
        // listed beside them.
        m_SkillList.m_Buttons.Clear();
        m_SkillList.Reset();
        foreach (MessSkillListItem tab in m_SkillListContent.Fill(m_SkillListItem, skills, static (tab, skill) => tab.InitTab(skill)))
            m_SkillList.AddTab(tab.Owner.Get<UITabButton>()!);
        m_SkillList.SetSelectedTabIndex(selected);
    }

    public void OnSkillListClick()
    {
        // A negative index, with no tab selected, counts as the first.
        m_SelectedIndex = Math.Max(m_SkillList.GetSelectedTabIndex(), 0);
        if (BRSkillInfos?.brSkills.ElementAtOrDefault(m_SelectedIndex) is not { } skill) return;
        m_MessSkillDetailed.Owner.SetActive(true);
        m_MessSkillDetailed.OnSelected(skill);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("passive", () => m_SkillList.SetSelectedTabIndex(8)),
        new("preview", () =>
        {
            m_SkillList.SetSelectedTabIndex(1);
            Owner.GetBelow<MessSkillSkinsItem>()?.PointEnter();
        }) { MadeUp = true },
        new("best", () =>
        {
            BRSkillItem skill = BRSkillInfos!.brSkills[0];
            // This changes the player's skill in memory, not a copy, so the level stays raised
            // after the example.
            skill.lvl = LocalResources.BRSkillConfigTable.Get(skill.id).MaxLevel;
            RefSkillList();
        }) { MadeUp = true },
    ];
}
