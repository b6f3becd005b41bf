/*
 * Numbers the wardrobe's states; an unset LayoutBoxState reads as Pendant, since None is -1.
 */
namespace GameMessages;

public enum LayoutBoxState
{
    None = -1, Charm = -2, Pendant = 0, Ornament = 1, TailPipe = 2, Wing = 3, Body = 4,
}

public enum WardrobeOpenState
{
    None = 0, LobbySkin = 1, LobbyDress = 2, EvolutionUI = 3,
}

public enum WardrobePreviewState
{
    Wardrobe = 1, Lobby = 2, AdornmentStore = 3, PToken = 4,
}
