using GameMessages;

namespace Game;

/// <summary>A place for a picture that the player attaches to a form.</summary>
public class PictureItem : Component, IExample
{
    public enum Place { Filled, AddButton }

    public UIState<Place> m_State;
    public PicturePreviewButton m_PreviewButton;
    public RemoteTexture m_RemoteTexture;

    int m_Idx;
    ObjectCallback2<int, string>? m_OnUploadSuccess;
    ObjectCallback<int>? m_OnDeleteSuccess;

    /// <summary>The callbacks get <paramref name="idx"/>, and the first also the address of the new picture.</summary>
    public void SetInfo(int idx, string? picUrl, ObjectCallback2<int, string>? onUploadSuccess, ObjectCallback<int>? onDeleteSuccess)
    {
        (m_Idx, m_OnUploadSuccess, m_OnDeleteSuccess) = (idx, onUploadSuccess, onDeleteSuccess);
        m_State.State = string.IsNullOrEmpty(picUrl) ? Place.AddButton : Place.Filled;
        if (!string.IsNullOrEmpty(picUrl)) m_PreviewButton.SetInfo(picUrl);
    }

    public void OnAdd() => UploadPhotoManager.Inst?.StartUploadPicture(PictureType.RECHARGE_FEEDBACK, UploadSuccess);

    /// <summary>The servers aren't told; the form decides what it means.</summary>
    public void OnDelete()
    {
        m_RemoteTexture.SetTexture(null, null);
        m_State.State = Place.AddButton;
        m_OnDeleteSuccess?.Invoke(m_Idx);
    }

    void UploadSuccess(Texture tex, string url)
    {
        if (!this.Alive()) return;
        m_OnUploadSuccess?.Invoke(m_Idx, url);
        m_State.State = Place.Filled;
        m_RemoteTexture.SetTexture("", tex);
        RemoteTextureManager.Inst.SaveTextureToStorage(tex, url);
    }

    void IExample.ShowExample() => SetInfo(0, null, null, null);

    IEnumerable<ExampleState> IExample.States => [new("filled", () => SetInfo(0, "1", null, null))];
}
