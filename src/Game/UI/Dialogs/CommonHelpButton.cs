using GameMessages;

namespace Game;

public enum CommonHelpUISize { Large = 1, Middle = 2, Small = 3 }

/// <summary>Has the button on its object open a text of the help table.</summary>
public class CommonHelpButton : Component
{
    public CommonHelpUISize m_OpenSize = CommonHelpUISize.Middle;

    /// <summary>0 opens nothing.</summary>
    public int m_HelpTableId;

    public void OnClicked()
    {
        ConfirmType type = m_OpenSize switch
        {
            CommonHelpUISize.Large => ConfirmType.Help_L,
            CommonHelpUISize.Small => ConfirmType.Help_S,
            _ => ConfirmType.Help_M,
        };
        if (m_HelpTableId != 0) ConfirmCtrl.Inst.ShowConfirmUI(type, m_HelpTableId, null, null);
    }

    protected override void OnStart() => Owner.Get<Button>()?.Clicked.Add(OnClicked);
}
