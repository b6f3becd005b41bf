using GameMessages;

namespace Game;

/// <summary>The card that a shared picture shows: who the player is, and a line about what they achieved.</summary>
public class SharePreviewInfo : Component
{
    public enum PlayMode { Free, Endless }
    public enum ShareType { GradeSummary, GradeUp, Best, Cups, Infinite, BattleRoyale, TeamBR, TeamBRSeason }

    const int c_FirstHighGrade = 70, c_CupKinds = 3;

    public HeadItem? m_HeadItem;

    public UIState<PlayMode> m_PlayModeTag;
    public Text m_TitleText;

    ShareType m_ShareType;
    ShareTipsInfo m_ShareTipsInfo = new();

    /// <summary>The one that the next picture shows. Its camera is made when it is first needed.</summary>
    public static SharePreviewInfo? Current => (CameraSnapshotManager.Inst ?? MakeCamera())?.Owner.GetBelow<SharePreviewInfo>(inactiveToo: true);

    /// <summary>The same with the player on it; its line is up to the caller.</summary>
    public static SharePreviewInfo? OfMine(ShareType shareType)
    {
        SharePreviewInfo? card = Current;
        card?.SetPreviewInfo(LocalDataCenter.MyRoleID, LocalPlayerDatabase.PlayerInfo?.publicInfo, shareType);
        return card;
    }

    public bool SingleMode => m_ShareType is ShareType.GradeUp or ShareType.Best or ShareType.Cups;

    public void SetPreviewInfo(uint roleID, PlayerPublicInfo? info, ShareType shareType)
    {
        if (info != null) m_HeadItem?.SetInfo(roleID, info);
        m_ShareType = shareType;
        m_ShareTipsInfo = LocalResources.ShareTipsTable.Find((int)shareType) ?? new();
        m_PlayModeTag.m_Widget.Owner.SetActive(SingleMode || shareType == ShareType.Infinite);
        m_PlayModeTag.State = SingleMode ? PlayMode.Free : PlayMode.Endless;
    }

    public void SetBestInfo(bool best, bool topScore)
    {
        string[] parts = m_ShareTipsInfo.DescFormat2Text;
        if (parts.Length != 3) Debugger.LogError($"Parse DescFormat2Text error {m_ShareTipsInfo.DescFormat2}");
        if (parts.Length == 3 && (best || topScore)) SetTitle(parts[best && topScore ? 2 : best ? 0 : 1]);
        else m_TitleText.Value = "";
    }

    public void SetGrade(int grade) => m_TitleText.Value =
        StringUtility.Format(grade < c_FirstHighGrade ? m_ShareTipsInfo.DescFormat : m_ShareTipsInfo.DescFormat2, LocalResources.GetGradeInfo(grade).Name);

    /// <summary>The best kind first. The row's first part words a single kind; the others name the kinds.</summary>
    public void SetCups(int[]? cups)
    {
        string[] parts = m_ShareTipsInfo.DescFormat2Text;
        if (cups is not { Length: > 0 } || parts.Length <= c_CupKinds) return;
        KeyValuePair<int, int>[] kinds = [.. cups.Where(static cup => cup is > 0 and <= c_CupKinds).OrderDescending().CountBy(static cup => cup)];
        SetTitle(string.Concat(kinds.Select(kind => StringUtility.Format(kinds.Length == 1 ? parts[0] : "{0}{1}", kind.Value, parts[kind.Key]))));
    }

    public void SetBattleRoyaleRank() => SetTitle(m_ShareTipsInfo.DescFormat2);
    public void SetInfiniteScore(int score) => SetTitle($"{score}");

    /// <summary>The card always tells the player's present grade.</summary>
    public void SetBRLevel(int level) =>
        SetTitle(StringUtility.Format(m_ShareTipsInfo.DescFormat2, StringUtility.FormatToCharNum(LocalDataCenter.GetMyBRGrade()?.Id ?? 1)));

    /// <summary>Per cent of the players whom a score of the endless mode beats.</summary>
    public static float GetInfinitePercent(float score) => Math.Max(0, score - 20) switch
    {
        < 20000 and var x => x * .004f,
        < 30000 and var x => (x - 20000) * .001f + 80,
        var x => Math.Min((x - 30000) * .0005f + 90, 99.9f),
    };

    void SetTitle(string part) => m_TitleText.Value = StringUtility.Format(m_ShareTipsInfo.DescFormat, part);

    static CameraSnapshotManager? MakeCamera()
    {
        CameraSnapshotManager? camera = Templates.Make<CameraSnapshotManager>("ShareCamera");
        camera?.SetRemoteQrCode($"{LocalPlayerDatabase.Settings?.shareInfo?.iconURL}QrCode/{PlatformUtility.bundleIdentifier}/QRCode.png");
        return camera;
    }
}
