namespace Game;

/// <summary>One line of what a card brings.</summary>
public class PrivilegeItem : Component
{
    public Text m_PrivilegeTxt;
}
