/*
 * Shows a single prize and holds back the continue button for m_MinShowDelay seconds whenever the
 * component is enabled. SetResult fills the picture and title and keeps two callbacks.
 * OnContiueButton closes the popup, runs the completion callback and, for a real prize while no
 * address is saved, opens the address popup and runs the second callback.
 */
namespace Game;

/// <summary>Presents one prize of a wheel, and asks where to send it if it is a real one.</summary>
public class LotteryResultUI : Component, IExample
{
    public Image m_ResultImage;
    public Text m_TitleText;
    public SceneObject m_ContinueButton;
    public UIPopup m_RewardAddressUI;
    public AudioItem m_Audio;
    public float m_MinShowDelay = 1;

    VoidCallback? m_Complete, m_OnNeedRewardAddress;
    bool m_Entity;

    public void SetResult(int itemID, int itemCount, VoidCallback? complete, VoidCallback? onNeedRewardAddress)
    {
        (m_Complete, m_OnNeedRewardAddress) = (complete, onNeedRewardAddress);
        DropItem item = LocalResources.DropItemTable.Get(itemID);
        // A won skin is also recorded in StoreData, so SetResult does more than display and
        // belongs to one win only.
        if (item.Type == DropItemType.Skin) StoreData.AddNewSkins(item.TypeId);
        // A prize that the wheel doesn't list was granted all the same.
        LotteryItem? row = LocalResources.GetLotteryItem(itemID, itemCount);
        if (row == null) Debugger.LogError($"itemID{itemID} itemCount{itemCount}");
        // Without a row this is false, so an unlisted prize asks for no address.
        m_Entity = row is { Entity: 1 };
        m_ResultImage.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_TitleText.Value = itemCount > 1 ? $"{item.Name}({itemCount})" : item.Name;
        SoundManager.PlayOnce(m_Audio);
    }

    public void EnableButtonLater()
    {
        m_ContinueButton.SetActive(false);
        this.RenewScope().After(m_MinShowDelay, EnableButton);
    }

    public void EnableButton() => m_ContinueButton.SetActive(true);

    public void OnContiueButton()
    {
        // Hidden first, so that the button can't be pressed again while the popup closes.
        m_ContinueButton.SetActive(false);
        Owner.Get<UIPopup>()?.GoBack();
        m_Complete?.Invoke();
        if (!m_Entity || !LocalPlayerDatabase.IsRewardAddressEmpty) return;
        UILobby.Current?.Popup(m_RewardAddressUI);
        m_OnNeedRewardAddress?.Invoke();
    }

    protected override void OnEnabled() => EnableButtonLater();

    void IExample.ShowExample()
    {
        SetResult(LocalResources.LotteryTable[^1].ItemID, LocalResources.LotteryTable[^1].ItemCount, null, null);
        EnableButton();
    }
}
