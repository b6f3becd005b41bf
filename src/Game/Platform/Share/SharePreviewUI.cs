/*
 * Photographs the current share card to a file, previews it and hands that file to ShareManager.
 * Entering starts Photograph, whose capture callback shows the texture and unlocks the share
 * button; OnShare then reports the outcome and runs the opener's callback.
 */
using System.Collections;

namespace Game;

/// <summary>Takes the picture of the share card, and shows it before it is shared.</summary>
public class SharePreviewUI : UIEventListener, IExample
{
    public RawImage m_PreviewImage;
    public Button m_ShareButton;

    /// <summary>For this opening only.</summary>
    [NonSerialized] public VoidCallback? m_OnShareSuccess;

    static string ShareFilePath => Files.Place("preview.jpg");

    public override void OnEnterUI(int param)
    {
        m_ShareButton.Interactable = false;
        m_PreviewImage.Owner.SetActive(false);
        if (SharePreviewInfo.Current != null) this.StartRoutine(Photograph());
    }

    public override void OnExitUI() => m_OnShareSuccess = null;

    IEnumerator Photograph()
    {
        CameraSnapshotManager.CaptureShot(ShareFilePath, OnCaptureShotComplete);
        while (CameraSnapshotManager.Inst is { Busy: true }) yield return null;
        // The button doubles as the success flag: only OnCaptureShotComplete enables it, so if it
        // is still locked when the camera is idle or gone, the capture failed.
        if (!m_ShareButton.Interactable) UILobby.Current?.ShowTips(Localization.TipsShareFail);
    }

    public void OnCaptureShotComplete()
    {
        m_PreviewImage.Texture = CameraSnapshotManager.Inst?.Texture;
        m_PreviewImage.Owner.SetActive(true);
        m_ShareButton.Interactable = true;
    }

    public void OnShare()
    {
        GameMessages.ShareInfo? info = LocalPlayerDatabase.Settings?.shareInfo;
        ShareManager.Inst?.Share(info?.shareTitle, SharePreviewInfo.Current?.m_TitleText.Value, null, ShareFilePath, info?.shareURL, () =>
        {
            UILobby.Current?.ShowTips(Localization.TipsShareSuccess);
            // The field is read when the device answers, so after OnExitUI has cleared it nothing
            // is left to run.
            Events.Take(ref m_OnShareSuccess).Raise();
        }, static () => UILobby.Current?.ShowTips(Localization.TipsShareFail));
    }

    /// <summary>
    /// Two kinds remain here, so the line reads "2", parts[3], "1", parts[2].
    /// </summary>
    void IExample.ShowExample() => SharePreviewInfo.OfMine(SharePreviewInfo.ShareType.Cups)!.SetCups([3, 3, 2]);
}
