using GameMessages;

namespace Game;

/// <summary>The bubble of a message that names an uploaded clip. A longer clip has a wider one.</summary>
public class RecoderDisplay : VoiceClipButton
{
    const float c_Narrowest = 120, c_DamagedWidth = 260, c_Height = 96;

    /// <summary>The width of the longest clip, and its seconds.</summary>
    public int m_SwipeDistance = 200;
    public float m_MaxTime = 10;
    public Text m_TimesTxt;

    public void SetInfo(AudioUploadInfo info)
    {
        bool valid = IsValid(info);
        SetClip(valid ? info.uploadUrl : null, info.timeSec, Math.Clamp(info.timeSec, 1, m_MaxTime));
        if (!valid) m_TimesTxt.Value = "Damaged";
        float width = valid ? Math.Clamp(m_SwipeDistance * (info.timeSec / m_MaxTime), c_Narrowest, m_SwipeDistance) : c_DamagedWidth;
        Owner.SizeDelta = new Vector2(width, c_Height);
    }

    public void OnPlay() => Toggle();
}
