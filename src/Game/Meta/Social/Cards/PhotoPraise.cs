using GameMessages;

namespace Game;

/// <summary>Whether the player likes a photo or a note.</summary>
public enum Praise { Open, Given }

/// <summary>How many like a photo, and the button to be one of them. A praise shows at once, and is taken back if the servers don't take it.</summary>
public class PhotoPraise : Component
{
    const int c_Praise = 2;

    public UIState<Praise> m_PrasiedIcon;
    public Text m_PraisedTxt;

    uint m_Owner;
    int m_PhotoID, m_Index;
    int[] m_Counts = [];
    bool[] m_Praised = [];

    /// <summary>The lists are those of the servers' answer, which keeps the praise for when the photo is shown again.</summary>
    public void SetInfo(uint owner, int[]? ids, int[]? counts, bool[]? praised, int index)
    {
        (m_Owner, m_PhotoID, m_Index) = (owner, ids.At(index), index);
        m_Counts = counts?.Length > index ? counts : new int[index + 1];
        m_Praised = praised?.Length > index ? praised : new bool[index + 1];
        Draw();
    }

    public void PraisedPhoto()
    {
        (int[] counts, bool[] praised, int index) = (m_Counts, m_Praised, m_Index);
        if (LocalDataCenter.IsMyRoleID(m_Owner)) UILobby.Current?.ShowTips(Localization.TipsPhtotPraisedSelf);
        else if (praised[index]) UILobby.Current?.ShowTips(Localization.TipsPhotoHadPraised);
        else
        {
            Mark(true);
            GameHttpManager.Inst?.Send(new HttpRequesrPhotoOperate { stickPhotoId = m_PhotoID, otherPlayerId = m_Owner, type = c_Praise },
                static _ => Debugger.Log("SendPhotoOperate"), null, () => Mark(false));
        }

        void Mark(bool on)
        {
            if (praised[index] == on) return;
            (praised[index], counts[index]) = (on, counts[index] + (on ? 1 : -1));
            Draw();
        }
    }

    void Draw()
    {
        m_PrasiedIcon.State = m_Praised[m_Index] ? Praise.Given : Praise.Open;
        m_PraisedTxt.Value = StringUtility.FormatAmount(m_Counts[m_Index]);
    }
}
