namespace Game;

/// <summary>A plan takes the place of all other wishes; an empty list needs no question.</summary>
public class HLAddRecmd2WishConfirmUI : WishQuestion
{
    public static void Show(HLAddRecmd2WishConfirmUI? template, VoidCallback? callback)
    {
        if (HomelandManager.m_HLWishList?.items is not { Length: > 0 }) callback.Raise();
        else UILobby.Show<HLAddRecmd2WishConfirmUI>(template?.Owner)?.m_Confirm = callback;
    }
}
