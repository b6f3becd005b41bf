/*
 * Lists the matches that can be watched, asking for them on entry and at each call of
 * RefreshItems, and shows a notice when the answer gives no rows.
 */
using GameMessages;

namespace Game;

/// <summary>The matches of the contest that can be watched now.</summary>
public class UnionMatchWitnessUI : UIEventListener, IExample
{
    public SceneObject m_noMessageTips, m_Content;
    public Text m_Title;
    public UnionMatchWitnessItem m_Item;

    string IExample.Event => "UnionMatch:2";

    public override void OnEnterUI(int param)
    {
        // The title reads the stored round, which may be over by now, so it is looked up afresh
        // first.
        UnionMatchTypeManager.RefreshMatchInfo();
        m_Title.Value = (UnionMatchTypeManager.IsMatching() ? UnionMatchTypeManager.GetMatchInfo().Name : "") + Localization.Witness;
        RefreshItems();
    }

    public void RefreshItems()
    {
        // Empties the list before asking, so that no earlier match can be chosen meanwhile.
        m_Content.Fill(m_Item, 0);
        Opening.SendNoWait(new HttpRequestUnionMatchWitness(), answer =>
            m_noMessageTips.SetActive(m_Content.Fill(m_Item, answer.infos, (row, match) => row.SetInfo(match, answer.type)).Count == 0));
    }
}
