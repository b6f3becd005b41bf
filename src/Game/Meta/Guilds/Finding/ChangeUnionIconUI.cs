/*
 * Fills a list with the crests and marks the chosen one. Each press refills the list, while only
 * the confirm button hands the index to the callback given to Choose.
 */
namespace Game;

/// <summary>Lets the player choose one of the crests.</summary>
public class ChangeUnionIconUI : UIEventListener, IExample
{
    public SceneObject m_DefaultList;
    public UnionIconItem m_Item;

    int m_UnionIconIndex;
    Action<int>? m_OnChosen;

    public void Choose(int present, Action<int> onChosen)
    {
        m_OnChosen = onChosen;
        SelectUnionIcon(present);
    }

    public void SelectUnionIcon(int index)
    {
        m_UnionIconIndex = index;
        // Crests are numbered 0 to 11.
        m_DefaultList.Fill(m_Item, Enumerable.Range(0, GuildSigns.Crests), (item, crest) => item.SetInfo(crest, crest == index));
    }

    public void OnClickConfirm()
    {
        Owner.Get<UIPopup>()!.GoBack();
        m_OnChosen?.Invoke(m_UnionIconIndex);
    }

    void IExample.ShowExample() => SelectUnionIcon(2);
}
