namespace Game;

/// <summary>Takes pictures to share. It can't yet.</summary>
[Unbuilt]
public class CameraSnapshotManager : Component
{
    public static CameraSnapshotManager? Inst => null;

    public void SetRemoteQrCode(string url) { }
}
