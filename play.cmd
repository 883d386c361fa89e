@echo off
rem Builds and starts the game. All arguments go to the game: see play --help
dotnet publish "%~dp0src/Client" -c Release -p:PublishReadyToRun=true -o "%~dp0out/Client" -v q -nologo
if %errorlevel% neq 0 exit /b 1
dotnet "%~dp0out/Client/skirmaro.dll" %*
