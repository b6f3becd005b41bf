/*
 * Runs the popup in which a room is made. Create shows it and sets the callback; OnEnterUI fills
 * the panels from restoreData and opens the first type. The radio button's index, the panel's
 * index and m_TypeState are one number, so ShowType can find the form that is left and the one
 * that comes. A panel sends the request itself, saves through StoreData and then calls
 * OnRoomCreated, which closes the popup and passes the room on.
 */
using GameMessages;

namespace Game;

/// <summary>Makes a custom room: a panel for each type, all filled with what the last room was made with.</summary>
public class CustomRoomCreatePopUI : UIEventListener, IExample
{
    /// <summary>Where older versions kept the preset.</summary>
    public const string CUSTOMROOM_CREATE_PREF_KEY = "CustomRoomCreatePrefKey";

    public List<CustomRoomCreatePanel> m_Panels = [];
    public UIStateItem m_TypeState;
    public UIRadioButton m_TypeRadio;

    ObjectCallback<CustomRoomInfo?>? m_OnRoomCreatedCallback;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("big-head", () => ((CustomSingleCreatePanel)m_Panels[0]).OnBigHeadClicked()),
        new("team", () => m_TypeRadio.SetToggleOn(1)),
        new("gems", () => m_TypeRadio.SetToggleOn(2)),
        new("biohazard", () => m_TypeRadio.SetToggleOn(3)),
    ];

    public static CustomRoomCreatePopUI? Create(CustomRoomCreatePopUI? prefb, ObjectCallback<CustomRoomInfo?> callback)
    {
        CustomRoomCreatePopUI? popup = UILobby.Show<CustomRoomCreatePopUI>(prefb?.Owner);
        // Must follow Show, since OnEnterUI clears the callback.
        popup?.m_OnRoomCreatedCallback = callback;
        return popup;
    }

    public static CreatePanelStore restoreData()
    {
        // Older text wins over the file for as long as it exists; StoreData deletes it.
        if (Store.Get(CUSTOMROOM_CREATE_PREF_KEY, "") is not "" and var older) return CreatePanelStore.Parse(older);
        CreatePanelStore? found = FileStoreHelper.Load<CreatePanelStores>(CreatePanelStores.PERSISTENT_FILE_NAME)?.m_Lists?.Find(static store =>
            store?.id == 0);
        if (found == null) Debugger.Log("not found data");
        return found ?? new();
    }

    public static void StoreData(CreatePanelStore store)
    {
        Debugger.Log($"StoreData {store.id}, size:1");
        // The list is replaced, not added to. Saving comes before the delete, so an exception here
        // leaves the older text in place.
        FileStoreHelper.Save(new CreatePanelStores { m_Lists = [store] }, CreatePanelStores.PERSISTENT_FILE_NAME);
        Store.Delete(CUSTOMROOM_CREATE_PREF_KEY);
    }

    public override void OnEnterUI(int param)
    {
        CreatePanelStore store = restoreData();
        // The forms are filled before a type is chosen, because ShowType copies name and password
        // out of the form shown last.
        foreach (CustomRoomCreatePanel panel in m_Panels) panel.Initialize(OnRoomCreated, store);
        (m_OnRoomCreatedCallback, m_TypeState.State) = (null, 0);
        m_TypeRadio.m_OnToggleChange = ShowType;
        m_TypeRadio.SetToggleOn(0);
    }

    /// <summary>Name and password go along: each type has a form of its own, but to the player they are one.</summary>
    void ShowType(int type)
    {
        (CustomRoomCreatePanel last, CustomRoomCreatePanel next) = (m_Panels[m_TypeState.State], m_Panels[type]);
        next.m_RoomNameInput.SetSilently(last.m_RoomNameInput.Value);
        next.m_PwdInput.SetSilently(last.m_PwdInput.Value);
        m_TypeState.State = type;
    }

    void OnRoomCreated(CustomRoomInfo? room)
    {
        Owner.Get<UIPopup>()?.GoBack();
        m_OnRoomCreatedCallback?.Invoke(room);
    }
}
