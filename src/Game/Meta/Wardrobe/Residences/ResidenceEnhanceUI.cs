/*
 * Lists the received bonuses by kind, with a total and a line for each award. OnEnterUI loads the
 * award status first if it is missing, and Draw fills the groups from it.
 */
namespace Game;

/// <summary>Which family has given which bonus.</summary>
public class ResidenceEnhanceUI : UIEventListener
{
    [Serializable]
    public class Group
    {
        public ResidenceBonus kind;
        public SceneObject item, lines;
        public Text title;
    }

    public List<Group> m_Groups = [];
    public Text m_Line;

    public override void OnEnterUI(int param)
    {
        if (LocalPlayerDatabase.ResidenceAwardStatus == null) LocalPlayerDatabase.RefreshResidenceAwardStatus(Opening.Guard(Draw));
        else Draw();
    }

    void Draw()
    {
        List<ResidenceAwardInfo> received = ResidenceBonuses.Received();
        // Without any bonus the popup closes again, but through After, so that this doesn't happen
        // in the middle of its opening.
        if (received.Count == 0) Opening.After(0, Owner.Get<UIPopup>()!.GoBack);
        foreach (Group group in m_Groups)
        {
            group.title.Value = ResidenceBonuses.Total(group.kind, received) ?? "";
            // A kind without a total is hidden as a whole.
            group.item.SetActive(group.title.Value != "");
            // Line gives null for an award that no family lists, and OfType drops it.
            IEnumerable<string> lines = received.Where(award => award.Bonus == group.kind).Select(ResidenceBonuses.Line).OfType<string>();
            group.lines.Fill(m_Line, lines, static (text, line) => text.Value = line);
        }
    }
}
