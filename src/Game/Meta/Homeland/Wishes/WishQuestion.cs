namespace Game;

/// <summary>Asks before the wishes on the list are lost.</summary>
public abstract class WishQuestion : Component
{
    public VoidCallback? m_Confirm { get; set; }

    public void OnConfirm()
    {
        VoidCallback? confirm = m_Confirm;
        OnCancel();
        confirm.Raise();
    }

    public void OnCancel()
    {
        m_Confirm = null;
        Owner.Get<UIPopup>()?.GoBack();
    }
}

/// <summary>A plan takes the place of all other wishes; an empty list needs no question.</summary>
public class HLAddRecmd2WishConfirmUI : WishQuestion
{
    public static void Show(HLAddRecmd2WishConfirmUI? template, VoidCallback? callback)
    {
        if (HomelandManager.m_HLWishList?.items is not { Length: > 0 }) callback.Raise();
        else UILobby.Show<HLAddRecmd2WishConfirmUI>(template?.Owner)?.m_Confirm = callback;
    }
}

public class WishListDelConfirmUI : WishQuestion
{
    public static void Show(UIPopup template, VoidCallback callback) => UILobby.Show<WishListDelConfirmUI>(template.Owner)?.m_Confirm = callback;
}
