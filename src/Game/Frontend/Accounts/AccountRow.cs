namespace Game;

/// <summary>A remembered account in the list of the account page.</summary>
public class AccountRow : DropdownRow
{
    public void OnDelete()
    {
        if (Label != null) Owner.GetAbove<AccountManageUIPC>()?.OnDeleteAccount(Label.Value);
    }
}
