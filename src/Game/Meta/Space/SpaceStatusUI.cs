using GameMessages;

namespace Game;

/// <summary>What is new in a player's space, in a row of the follows or the fans: a voice, a photo or a mood.</summary>
public class SpaceStatusUI : Component
{
    const int c_Unseen = 1, c_Seen = 2;

    public enum News { None, AudioUI, Photo, Mood }

    /// <summary>Shortcuts to the news, as long as the player hasn't seen it.</summary>
    public PlayerSpaceButton m_NewPhotoPlayerSpaceButton, m_NewMoodPlayerSpaceButton;

    /// <summary>The same for what was seen already.</summary>
    public PlayerSpaceButton[] m_Doors = [];

    public UIState<News> m_SpaceStatus;
    public AudioUI m_AudioUI;

    /// <summary>A status without a kind becomes the mood of those who have written none; the row shows it afterwards.</summary>
    public void UpdateSpaceStatus(uint uid, SpaceStatus? spaceStatus, int idxInPage, bool isNew = false)
    {
        spaceStatus ??= new SpaceStatus();
        if (spaceStatus.key == 0) (spaceStatus.newStatus, spaceStatus.key, spaceStatus.newMood) = (c_Seen, (int)News.Mood, Localization.NotSignStr);
        m_SpaceStatus.State = (News)spaceStatus.key;
        m_AudioUI.SetData(uid, spaceStatus.info);
        bool isUnseen = spaceStatus.newStatus == c_Unseen;
        foreach (PlayerSpaceButton door in new[] { m_NewPhotoPlayerSpaceButton, m_NewMoodPlayerSpaceButton }) Show(door, isUnseen);
        foreach (PlayerSpaceButton door in m_Doors) Show(door, !isUnseen);

        void Show(PlayerSpaceButton door, bool active)
        {
            door.Owner.SetActive(active);
            door.SetPlayerID(uid, idxInPage, null);
        }
    }
}
