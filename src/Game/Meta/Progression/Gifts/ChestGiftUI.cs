using GameMessages;

namespace Game;

/// <summary>Greets the player with a chest that waits to be opened.</summary>
public abstract class ChestGiftUI(BoxType reason) : Component
{
    public BoxSprite m_Box;

    int m_BoxID;

    public virtual void SetReward(int boxID)
    {
        m_BoxID = boxID;
        m_Box.SetBoxId(boxID);
    }

    public void OnOpenClicked() => BoxOpenUI.OpenBoxByTypeID(null, m_BoxID, reason, () => Owner.Get<UIPopup>()!.GoBack());
}
