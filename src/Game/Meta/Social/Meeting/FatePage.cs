/*
 * Asks the servers for proposed players and lists them. Entering the page or choosing another tab
 * leads to RequestFateDetails, whose answer goes to UpdateContent, which fills the rows through
 * FateItem. The chosen tab is kept in m_FateType and goes out with the dropdown's value in the
 * request.
 */
using GameMessages;

namespace Game;

/// <summary>Players whom the servers think worth meeting, each with a photo and a reason.</summary>
public class FatePage : UIEventListener, IExample
{
    const int c_Stars = 0, c_Personal = 1;

    /// <summary>The marks of the two tabs.</summary>
    public SceneObject m_StartTab, m_PersonalTab;

    /// <summary>Everybody, boys or girls.</summary>
    public Dropdown m_Dropdown;
    public UIScrollRect m_ScrollRect;
    public SceneObject m_Empty;
    public FateItem m_ItemTemplate;

    int m_FateType = c_Stars;

    public override void OnEnterUI(int param) => RequestFateDetails();

    public void OnClickStartTab() => Choose(c_Stars);
    public void OnClickPersonalTab() => Choose(c_Personal);

    public void RequestFateDetails()
    {
        m_StartTab.SetActive(m_FateType == c_Stars);
        m_PersonalTab.SetActive(m_FateType == c_Personal);
        this.RenewScope().Send(new HttpRequestFateDetails { fateType = m_FateType, filterType = m_Dropdown.Value }, UpdateContent);
    }

    void Choose(int fateType)
    {
        // A click on the tab that is already open sends nothing.
        if (fateType == m_FateType) return;
        m_FateType = fateType;
        RequestFateDetails();
    }

    void UpdateContent(HttpResponseFateDetails answer)
    {
        // Positions in the answer, not players, because SetInfo needs them for the parallel lists:
        // players A, null, C give 0 and 2. A missing list counts as empty.
        int[] known = [.. Enumerable.Range(0, answer.players?.Length ?? 0).Where(i => answer.players![i] != null)];
        m_ScrollRect.Content!.Fill(m_ItemTemplate, known, (item, i) => item.SetInfo(answer, i));
        m_ScrollRect.JumpToStart();
        m_Empty.SetActive(known.Length == 0);
    }

    IEnumerable<ExampleState> IExample.States => [new("personal", OnClickPersonalTab), new("empty", () => UpdateContent(new()))];
}
