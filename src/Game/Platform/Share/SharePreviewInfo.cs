using GameMessages;

namespace Game;

/// <summary>The card of a picture to share. It is not drawn yet.</summary>
[Unbuilt]
public class SharePreviewInfo : Component
{
    public enum ShareType { GradeSummary, GradeUp, Best, Cups, Infinite, BattleRoyale, TeamBR, TeamBRSeason }

    /// <summary>The one that the next picture shows; none where no pictures are taken.</summary>
    public static SharePreviewInfo? Current => CameraSnapshotManager.Inst?.Owner.GetBelow<SharePreviewInfo>(inactiveToo: true);

    public void SetPreviewInfo(uint roleID, PlayerPublicInfo? info, ShareType shareType) { }
    public void SetBestInfo(bool best, bool topScore) { }
    public void SetCups(int[] cups) { }
    public void SetBattleRoyaleRank() { }
    public void SetGrade(int grade) { }
    public void SetInfiniteScore(int score) { }
}
