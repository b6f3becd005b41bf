using GameMessages;

namespace Game;

/// <summary>What is new in a player's space, in a row of the follows or the fans: a voice, a photo or a mood.</summary>
public class SpaceStatusUI : Component
{
    const int c_Mood = 3, c_Unseen = 1, c_Seen = 2;

    /// <summary>Shortcuts to the news, as long as the player hasn't seen it.</summary>
    public PlayerSpaceButton m_NewPhotoPlayerSpaceButton, m_NewMoodPlayerSpaceButton;

    /// <summary>Nothing, a voice, a photo, a mood.</summary>
    public UIStateItem m_SpaceStatus;
    public AudioUI m_AudioUI;

    /// <summary>A status without a kind becomes the mood of those who have written none; the row shows it afterwards.</summary>
    public void UpdateSpaceStatus(uint uid, SpaceStatus? spaceStatus, int idxInPage, bool isNew = false)
    {
        spaceStatus ??= new SpaceStatus();
        if (spaceStatus.key == 0) (spaceStatus.newStatus, spaceStatus.key, spaceStatus.newMood) = (c_Seen, c_Mood, Localization.NotSignStr);
        m_SpaceStatus.State = spaceStatus.key;
        m_AudioUI.SetData(uid, spaceStatus.info);
        foreach (PlayerSpaceButton shortcut in new[] { m_NewPhotoPlayerSpaceButton, m_NewMoodPlayerSpaceButton })
        {
            shortcut.Owner.SetActive(spaceStatus.newStatus == c_Unseen);
            shortcut.SetPlayerID(uid, idxInPage, null);
        }
    }
}
