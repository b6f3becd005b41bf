/*
 * Opens the question from a popup template and stores what confirming it runs.
 */
namespace Game;

public class WishListDelConfirmUI : WishQuestion
{
    public static void Show(UIPopup template, VoidCallback callback) => UILobby.Show<WishListDelConfirmUI>(template.Owner)?.m_Confirm = callback;
}
