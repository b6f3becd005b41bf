/*
 * Opens a popup on one star of a cloth and lets the player step through the others. The arrows and
 * the star toggles work out an id from the stored one and hand it to SetInfo, which stores the new
 * id and redraws from it. SetInfo therefore has to have accepted a cloth before the handlers have
 * anything to step from.
 */
using static Game.ClothManager;

namespace Game;

/// <summary>Shows a cloth star by star.</summary>
public class ClothPreviewUI : Component, IExample
{
    public ClothStage m_Stage;
    public ClothStars m_Stars;
    public Text m_ClothName, m_Charm, m_Desc;
    public List<Toggle> m_Selectors;
    public SceneObject m_LeftButton, m_RightButton;

    int m_NowSelectingClothID;

    /// <param name="template">Null for the popup that all share.</param>
    /// <param name="clothID">The star that it begins with. Nothing opens for what is no cloth.</param>
    public static ClothPreviewUI? Show(ClothPreviewUI? template, int clothID)
    {
        ClothPreviewUI? popup = IsCoth(clothID) ? UILobby.Show<ClothPreviewUI>(template?.Owner ?? Templates.Find(nameof(ClothPreviewUI))) : null;
        popup?.SetInfo(clothID);
        return popup;
    }

    public void SetInfo(int clothID)
    {
        if (LocalResources.SkinTable.Find(clothID) is not { Star: > 0 } cloth) return;
        m_NowSelectingClothID = clothID;
        // The id is stored before the toggle is switched on. If the toggle reports this to
        // OnStarSelected, the star there already equals the current one and the call ends, instead
        // of entering SetInfo again.
        m_Selectors[cloth.Star - 1].IsOn = true;
        (m_ClothName.Value, m_Desc.Value) = (cloth.Name, cloth.Desc);
        m_Charm.Value = NumberText.Of(cloth.Charm);
        m_Stars.Show(cloth.Star);
        m_LeftButton.SetActive(cloth.Star > 1);
        m_RightButton.SetActive(cloth.Star < MaxStar);
        m_Stage.Show(clothID, entrance: true);
    }

    public void OnStarSelected(int star, bool isOn)
    {
        if (isOn && star != GetClothStarNumber(m_NowSelectingClothID)) SetInfo(WithStar(m_NowSelectingClothID, star));
    }

    public void OnLeftClicked() => SetInfo(GetClothPrevStarID(m_NowSelectingClothID));
    public void OnRightClicked() => SetInfo(GetClothNextStarID(m_NowSelectingClothID));

    void IExample.ShowExample() => SetInfo(60302);

    IEnumerable<ExampleState> IExample.States => [new("third", () => SetInfo(60303))];
}
