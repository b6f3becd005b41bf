using GameMessages;

namespace Game;

/// <summary>Tells that skins can be tried for free, or that this is over.</summary>
public class FreeTimeLimitLetterUI : Component, IExample
{
    /// <summary>0 at the start, 1 after the end.</summary>
    public UIStateItem m_Letter;

    /// <summary>Rows of the help table.</summary>
    public int m_HelpId_01, m_HelpId_02;
    public Text m_Text01, m_Text02;

    IEnumerable<ExampleState> IExample.States => [new("ended", () => ShowConfirmInfo(1))];

    public void ShowConfirmInfo(int letter)
    {
        m_Letter.State = letter;
        (m_Text01.Value, m_Text02.Value) = (Help(m_HelpId_01), Help(m_HelpId_02));

        static string Help(int id) => LocalResources.HelpDescriptionTable.Get(id).Description;
    }

    /// <summary>Leads to the store's skins.</summary>
    public void OnClick()
    {
        if (LocalResources.DirectTabConfigTable.Find(static row => row.Type == DirectStoreType.SkinStore) is { } tab)
            JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.DirectStore, subModule: tab.Id - 1);
    }

    void IExample.ShowExample() => ShowConfirmInfo(0);
}
