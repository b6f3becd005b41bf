/*
 * Shows what a skin's next level costs and sends the request when the player agrees.
 * SetConfirmInfo has to run first, since it stores the skin, the step and the callback that
 * OnComposeClick uses.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Asks before universal pieces make up for those that a skin's next level lacks.</summary>
public class ConfirmEvolutionUI : UIEventListener, IExample
{
    public Image m_SkinImg;
    public Text m_SkinName, m_Desc, m_CostCoinTxt;
    public PiecePrice m_Pieces;

    EvolutionInfo? m_EvolutionInfo;
    Action<HttpResponseLevelUpper>? m_OnSuccess;
    int m_SkinID, m_ComposeType;

    public void SetConfirmInfo(int skinID, EvolutionInfo evolutionInfo, Action<HttpResponseLevelUpper>? onLevelUpper)
    {
        (m_SkinID, m_EvolutionInfo) = (skinID, evolutionInfo);
        m_OnSuccess = onLevelUpper;
        SkinInfo skin = LocalResources.SkinTable.Get(skinID);
        // PiecePrice both draws the price and reports whether pieces are lacking; that answer
        // picks the text and the compose type sent later, 1 when lacking, else 0.
        bool lacks = m_Pieces.Show(skinID, evolutionInfo.CostPieces);
        m_ComposeType = lacks ? 1 : 0;
        m_SkinImg.Sprite = SpriteSource.Inst.FindSprite(skin.ShopIcon);
        m_SkinName.Value = Localization.LevelUpSkinStr + skin.Name;
        m_Desc.Value = lacks ? Localization.ComposeNotenoughStr : Localization.LevelUpSkinStr;
        m_CostCoinTxt.Value = NumberText.Of(evolutionInfo.CostCoins);
    }

    public void OnComposeClick()
    {
        // Without a step the click does nothing, and without player info the gold counts as 0.
        if (m_EvolutionInfo is { } step && ConfirmCtrl.IsGoldEnough(PlayerInfo?.gold ?? 0, step.CostCoins))
            Opening.Once(() => LevelUpper(m_SkinID, m_ComposeType, m_OnSuccess, Opening.Guard(Owner.Get<UIPopup>()!.GoBack)));
    }

    void IExample.ShowExample() => SetConfirmInfo(10103, new EvolutionInfo { CostPieces = 30, CostCoins = 6000 }, null);
}
