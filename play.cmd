@echo off
rem Builds and starts the game. All arguments go to the game: see play --help
if not exist "%~dp0out\Client" echo Building, which takes some minutes the first time...
rem The folder is relative to the project, because -o fails if the name of a folder above has an apostrophe.
dotnet publish "%~dp0src/Client" -c Release -p:PublishReadyToRun=true -p:PublishDir=../../out/Client/ -v q -nologo
if %errorlevel% neq 0 exit /b 1
dotnet "%~dp0out/Client/skirmaro.dll" %*
