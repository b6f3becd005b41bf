/*
 * Decides which wardrobe tabs carry a red or new point. RefreshRedPoint recomputes them from the
 * player's data, on changes of that data and of the tab, and passes the refresh on to the lobby's
 * skin panel and the cloth page.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

// What the tabs have to tell.
public partial class GarderobeUI
{
    public SceneObject m_SkinRedPoint, m_ClothRedPoint, m_PendantRedPoint, m_OrnamentRedPoint, m_EvolutionRedPoint;
    public SceneObject m_PendantNewPoint, m_ClothNewPoint;

    public void RefreshRedPoint()
    {
        m_SkinRedPoint.SetActive(CheckNewWardrobe() > 0);
        m_ClothRedPoint.SetActive(ClothManager.HaveNewCloth() || ClothManager.CanSummonNewCloth().Count > 0 || ClothManager.HaveFreeClothStoreGift());
        m_PendantRedPoint.SetActive(CheckHasNewPendant());
        m_OrnamentRedPoint.SetActive(CheckHasNewOrnament() || CheckNewBodys());
        // Until this news has arrived, both new points stay as they were.
        if (GarderobeNewObtain is { } news)
        {
            m_PendantNewPoint.SetActive(LocalDataCenter.NeedShowNewArrivalPendant);
            m_ClothNewPoint.SetActive(news.newArrivalsClothGift == 1);
        }
        m_EvolutionRedPoint.SetActive(EvolutionButton.Instance?.NeedShowRedPoint() == true);
        LobbySkinPanel.Instance?.RefreshRedPoint();
        m_ClothUI.RefreshRedPoint();
    }
}
