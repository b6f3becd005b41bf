using GameMessages;

namespace Game;

/// <summary>Plays a player's voice greeting, and lets them know that somebody has listened.</summary>
public class AudioUI : VoiceClipButton
{
    uint m_ID;
    bool m_AuditionReport;

    /// <param name="uid">Whose voice it is; listening is reported unless this is 0.</param>
    /// <param name="info">Without an address the clip before it stays.</param>
    public void SetData(uint uid, AudioUploadInfo? info)
    {
        m_AuditionReport &= uid == m_ID;
        m_ID = uid;
        if (IsValid(info)) SetClip(info!.uploadUrl, info.timeSec, info.timeSec);
    }

    public void OnAuditionClick()
    {
        if (!Toggle() || m_ID == 0 || m_AuditionReport) return;
        m_AuditionReport = true;
        GameHttpManager.Inst?.SendNoWait(new HttpRequestReportPlayAudio { audioRoleID = m_ID }, null);
    }

    protected override void OnPlayEnd()
    {
        m_AuditionReport = false;
        base.OnPlayEnd();
    }

    protected override void OnDisabled() => m_AuditionReport = false;
}
