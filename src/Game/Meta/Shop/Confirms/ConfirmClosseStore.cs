namespace Game;

/// <summary>Asks whether to leave the store beneath it, and what is being tried on with it.</summary>
public class ConfirmClosseStore : Component
{
    public void Confirm()
    {
        StoreData.PreviewSkinID = StoreData.PreviewOrnamentID = StoreData.PreviewPendantID = 0;
        Cancel();
        UILobby.Current?.GoBack();
    }

    public void Cancel() => Owner.Get<UIPopup>()?.GoBack();
}
