-- An example of a hot-fix script: it rewords the line under the lobby's free play button.
-- What stands here runs in every frame outside a match; globals last from one frame to the next.
local lobby = GameLobbyUI.Inst
if ExtensionClass.IsNull(reworded) and lobby ~= nil then
  local plate = lobby.Owner:FindBelow("Free")
  if plate ~= nil then
    reworded = GetComponent(plate:FindBelow("Info"), Text)
    reworded.Value = "今天也要加油"
  end
end
